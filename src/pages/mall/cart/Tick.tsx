import { StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props {
  isOn: boolean;
  /** What the checkbox selects. */
  name: string;
  /** Shows the name beside the checkbox. */
  hasText?: boolean;
  onPress(): void;
}

export const Tick = ({ isOn, name, hasText = false, onPress }: Props) => (
  <Touch
    accessibilityRole="checkbox"
    accessibilityLabel={name}
    aria-checked={isOn}
    hitSlop={space.near}
    style={styles.tick}
    onPress={onPress}
  >
    <Icon name="icon-df-diy-checked" size={20} color={isOn ? ['', goodsTint.red] : 'transparent'} />
    {hasText && <Text style={styles.text}>{name}</Text>}
  </Touch>
);

const styles = StyleSheet.create({
  tick: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  text: { fontSize: 14, color: tint.ink },
});
