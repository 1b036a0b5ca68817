// How many wait, in a red badge on the corner of what they wait behind.
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

import { tint } from '@/app/look';

interface Props {
  /** None, no badge. */
  count: number;
  /** The highest count that is told. */
  most?: number;
  style?: StyleProp<TextStyle>;
}

export function CountBadge({ count, most = Infinity, style }: Props) {
  if (count <= 0) return null;
  const text = count > most ? `${most}+` : String(count);
  // What it lies on may be narrower than the figures, and would cut them off.
  const minWidth = Math.max(HEIGHT, text.length * FIGURE + 2 * SIDE);
  return (
    <Text numberOfLines={1} style={[styles.badge, { minWidth }, style]}>
      {text}
    </Text>
  );
}

const HEIGHT = 16;
/** Width of one, at most: a plus is wider than a figure. */
const FIGURE = 9;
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
