// The six boxes of a payment password or an SMS code.
import { StyleSheet, Text, View } from 'react-native';

import { useWindowSize } from '@/platform/layout/window';

import { TouchArea } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';

const colors = WidgetPalette.PopPay;
const BOXES = [0, 1, 2, 3, 4, 5];
const SIDE = 15;

interface Props {
  text: string;
  isMasked: boolean;
  /** 1: lines between the characters; 2: a box in each cell. */
  look: 1 | 2;
  onPress(): void;
}

export function CodeBoxes({ text, isMasked, look, onPress }: Props) {
  const { width } = useWindowSize();
  // Makes the boxes square on a card, which is nine tenths of the window wide.
  const height = (width * 0.9 - 2 * SIDE) / BOXES.length;
  return (
    <TouchArea
      isAccessible
      accessibilityRole="button"
      // With spaces, screen readers say single digits, not one large number.
      accessibilityLabel={isMasked ? `密码已输入${text.length}位` : `验证码 ${[...text].join(' ')}`}
      style={[styles.boxes, { height }]}
      testID="code-boxes"
      onPress={onPress}
    >
      {BOXES.map((index) => {
        const character = text[index];
        return (
          <View
            key={index}
            style={[styles.cell, look === 1 ? index > 0 && styles.line : styles.padded]}
          >
            <View style={[styles.content, look === 2 && styles.line]}>
              {character !== undefined && isMasked && <View style={styles.dot} testID="code-dot" />}
              {character !== undefined && !isMasked && (
                <Text style={styles.character}>{character}</Text>
              )}
            </View>
          </View>
        );
      })}
    </TouchArea>
  );
}

const styles = StyleSheet.create({
  boxes: {
    flexDirection: 'row',
    marginHorizontal: SIDE,
    marginBottom: 5,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.passWrap,
    borderRadius: 6,
  },
  cell: { flex: 1 },
  padded: { padding: 3 },
  line: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: colors.passItem },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 15, height: 15, borderRadius: 7.5, backgroundColor: colors.passDot },
  character: { fontSize: 20, fontWeight: 'bold', color: colors.passTx },
});
