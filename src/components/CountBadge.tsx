// A red badge with a count, for the corner of a button or tab.
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

import { tint } from '@/app/look';

interface Props {
  /** 0: no badge. */
  count: number;
  /** A higher count is shown as this number with a "+". */
  most?: number;
  style?: StyleProp<TextStyle>;
}

export function CountBadge({ count, most = Infinity, style }: Props) {
  if (count <= 0) return null;
  const text = count > most ? `${most}+` : String(count);
  // A parent narrower than the digits would cut them off.
  const minWidth = Math.max(HEIGHT, text.length * CHARACTER + 2 * SIDE);
  return (
    <Text numberOfLines={1} style={[styles.badge, { minWidth }, style]}>
      {text}
    </Text>
  );
}

const HEIGHT = 16;
/** Width of the widest character, the plus. */
const CHARACTER = 9;
const SIDE = 3;

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    height: HEIGHT,
    paddingHorizontal: SIDE,
    borderRadius: HEIGHT / 2,
    overflow: 'hidden',
    textAlign: 'center',
    lineHeight: HEIGHT,
    fontSize: 12,
    color: tint.white,
    backgroundColor: '#fa5251',
  },
});
