// A long text that unfolds. Its toggle shows only when the text really is cut.
import { isValidElement, type ReactNode, useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { concealed } from '@/platform/layout/concealed';

import { OverlayPopMenu } from '../popup/menus';
import { Touch, TouchArea } from '../Touch';

interface Props {
  text?: string | number | null;
  /** While folded. */
  numberOfLines?: number;
  /** A long press offers to copy the whole text. */
  copy?: boolean;
  /** Labels of the toggle: a text or an element. */
  unfold?: ReactNode;
  draw?: ReactNode;
  style?: StyleProp<TextStyle>;
  container?: StyleProp<ViewStyle>;
  btn?: StyleProp<ViewStyle>;
  btnText?: StyleProp<TextStyle>;
}

const LONG_PRESS = 350;
/** So many letters fit into a line on any screen. */
const SURE_LETTERS = 8;
/** A menu nearer to the left edge would not fit. */
const LEAST_MENU_X = 150;

/** The fold state belongs to the text: a list row that gets another text starts folded again. */
export const TextFold = (props: Props) => <Fold key={props.text} {...props} />;

function Fold({ text, numberOfLines = 3, copy = false, ...look }: Props) {
  const { unfold = '全文', draw = '收起' } = look;
  const content = String(text ?? '');
  const isSureToFit = content.length <= numberOfLines * SURE_LETTERS && !content.includes('\n');
  const [isFolded, setFolded] = useState(true);
  const [width, setWidth] = useState(0);
  const [foldedHeight, setFoldedHeight] = useState(0);
  const [full, setFull] = useState({ width: -1, height: 0 });
  const isCut = foldedHeight > 0 && Math.round(full.height - foldedHeight) > 0;
  const label = isFolded ? unfold : draw;
  const takeHeight = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A covered screen has no size.
    if (layout.width === 0) return;
    setWidth(layout.width);
    if (isFolded) setFoldedHeight(layout.height);
  };
  return (
    <TouchArea
      style={look.container}
      delayLongPress={LONG_PRESS}
      onLongPress={({ nativeEvent: { pageX, pageY } }) => {
        if (!copy) return;
        const item = {
          title: '复制',
          icon: 'icon-df-copy',
          onPress: () => void GOD.fn.copy(content),
        };
        OverlayPopMenu.show({ x: Math.max(LEAST_MENU_X, pageX), y: pageY }, [item], {
          alignEnd: true,
        });
      }}
    >
      <View>
        <Text
          style={look.style}
          numberOfLines={isFolded ? numberOfLines : undefined}
          onLayout={isSureToFit ? undefined : takeHeight}
        >
          {content}
        </Text>
        {!isSureToFit && full.width !== width && (
          <View aria-hidden style={[styles.measure, concealed]}>
            <Text
              style={look.style}
              onLayout={({ nativeEvent: { layout } }) => layout.width && setFull(layout)}
            >
              {content}
            </Text>
          </View>
        )}
      </View>
      {isCut && (
        <Touch style={[styles.toggle, look.btn]} onPress={() => setFolded(!isFolded)}>
          {isValidElement(label) ? (
            label
          ) : (
            <Text style={[styles.label, { color: GOD.Theme.theme }, look.btnText]}>{label}</Text>
          )}
        </Touch>
      )}
    </TouchArea>
  );
}

const styles = StyleSheet.create({
  measure: { position: 'absolute', left: 0, right: 0, top: 0 },
  toggle: { alignSelf: 'flex-start', paddingVertical: 2 },
  label: { fontSize: 14 },
});
