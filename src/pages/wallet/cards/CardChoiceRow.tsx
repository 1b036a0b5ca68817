// A row between the fields of a form that is not typed but chosen on another page or sheet.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props {
  /** Rises above the value, as the names of the fields do. */
  label?: string;
  /** "" while nothing has been chosen. */
  value: string;
  action: string;
  onPress(): void;
}

export const CardChoiceRow = ({ label, value, action, onPress }: Props) => (
  <Touch onPress={onPress} style={styles.row}>
    <View style={styles.texts}>
      {label && <Text style={value ? styles.risen : styles.label}>{label}</Text>}
      {value !== '' && <Text style={styles.value}>{value}</Text>}
    </View>
    <Text style={styles.action}>{action}</Text>
    <Icon name="icon-right" size={13} color={tint.hint} />
  </Touch>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.tight,
    minHeight: 45,
    borderBottomWidth: 1.5 * StyleSheet.hairlineWidth,
    borderBottomColor: '#d5d5d5',
  },
  texts: { flex: 1, paddingVertical: space.tight },
  label: { fontSize: 14, color: tint.soft },
  risen: { fontSize: 11, color: tint.soft },
  value: { fontSize: 15, color: tint.ink },
  action: { fontSize: 14, color: tint.faint },
});
