// What is told of a post beside its content.
import { Pressable, StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon, type IconProps } from '@/components/icon';

interface Props {
  icon: IconProps['name'];
  iconColor?: IconProps['color'];
  label: string;
  color?: string;
  value?: string;
  onPress(): void;
}

export const OptionRow = ({ icon, iconColor, label, color, value, onPress }: Props) => (
  <Pressable
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
  >
    <Icon name={icon} size={20} color={iconColor} />
    <Text numberOfLines={1} style={[styles.label, color ? { color } : null]}>
      {label}
    </Text>
    {value !== undefined && <Text style={styles.value}>{value}</Text>}
    <Icon name="icon-df-right2" size={14} color={tint.hint} />
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    height: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  pressed: { backgroundColor: tint.pressed },
  label: { flex: 1, fontSize: 15, color: tint.ink },
  value: { fontSize: 14, color: tint.faint },
});
