// An amount of an order, with its label.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { goodsTint } from './goodsTint';

interface Props {
  label: string;
  value: string;
  /** Emphasises the value, for the amount to pay. */
  isStrong?: boolean;
}

export const AmountRow = ({ label, value, isStrong }: Props) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <Text numberOfLines={1} style={[styles.value, isStrong && styles.strong]}>
      {value}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: space.apart },
  label: { fontSize: 14, lineHeight: 20, color: tint.soft },
  value: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: tint.ink },
  strong: { fontWeight: '600', color: goodsTint.red },
});
