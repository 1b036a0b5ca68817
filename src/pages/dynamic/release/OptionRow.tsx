// A row for a setting of a new post, such as its place.
import { StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon, type IconProps } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props {
  icon: IconProps['name'];
  iconColor?: IconProps['color'];
  label: string;
  color?: string;
  value?: string;
  onPress(): void;
}

export const OptionRow = ({ icon, iconColor, label, color, value, onPress }: Props) => (
  <Touch onPress={onPress} style={styles.row}>
    <Icon name={icon} size={20} color={iconColor} />
    <Text numberOfLines={1} style={[styles.label, color ? { color } : null]}>
      {label}
    </Text>
    {value !== undefined && <Text style={styles.value}>{value}</Text>}
    <Icon name="icon-df-right2" size={14} color={tint.hint} />
  </Touch>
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
  label: { flex: 1, fontSize: 15, color: tint.ink },
  value: { fontSize: 14, color: tint.faint },
});
