// How many wait, in a red badge on the corner of what they wait behind.
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

import { space, tint } from '@/app/look';

interface Props {
  /** None, no badge. */
  count: number;
  /** The highest count that is told. */
  most?: number;
  style?: StyleProp<TextStyle>;
}

export const CountBadge = ({ count, most = Infinity, style }: Props) =>
  count > 0 && (
    <Text numberOfLines={1} style={[styles.badge, style]}>
      {count > most ? `${most}+` : count}
    </Text>
  );

const HEIGHT = 16;

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    minWidth: HEIGHT,
    height: HEIGHT,
    paddingHorizontal: space.tight,
    borderRadius: HEIGHT / 2,
    overflow: 'hidden',
    textAlign: 'center',
    lineHeight: HEIGHT,
    fontSize: 12,
    color: tint.white,
    backgroundColor: '#fa5251',
  },
});
