// How many wait behind a tab, over the end of its title.
import { StyleSheet } from 'react-native';

import { CountBadge } from '../CountBadge';

interface Props {
  count: number;
  /** The highest count that is told. */
  most?: number;
  color: string;
}

export const TabCount = ({ color, ...count }: Props) => (
  <CountBadge {...count} style={[styles.badge, { backgroundColor: color }]} />
);

const HEIGHT = 14;

const styles = StyleSheet.create({
  badge: {
    position: 'relative',
    minWidth: HEIGHT,
    height: HEIGHT,
    lineHeight: HEIGHT,
    fontSize: 10,
  },
});
