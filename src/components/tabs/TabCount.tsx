// A badge with a count, at the end of a tab's title.
import { StyleSheet } from 'react-native';

import { CountBadge } from '../CountBadge';

interface Props {
  count: number;
  /** A higher count is shown as this number with a "+". */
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
