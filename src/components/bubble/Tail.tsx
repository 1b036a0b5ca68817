// The tail of a message bubble, on the side of the sender.
import { StyleSheet } from 'react-native';

import { Icon } from '../icon';

export const Tail = ({ isSelf, color }: { isSelf: boolean; color: string }) => (
  <Icon
    name="icon-df-diy-triangle"
    height={8}
    color={color}
    style={[styles.tail, isSelf ? styles.own : styles.others]}
  />
);

const styles = StyleSheet.create({
  tail: { position: 'absolute', top: 19 },
  own: { right: -11, transform: [{ rotate: '-90deg' }] },
  others: { left: -11, transform: [{ rotate: '90deg' }] },
});
