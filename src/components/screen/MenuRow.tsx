// A row of a settings page: its label, what it says now, and where it leads.
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { Icon } from '../icon';

interface Props {
  label: string;
  /** A text, or anything drawn. */
  value?: ReactNode;
  valueColor?: string;
  /** Icon at the end of the row; the arrow tells that another page opens. */
  icon?: string;
  onPress?: () => void;
}

export function MenuRow({ label, value, valueColor, icon = 'icon-df-right', onPress }: Props) {
  const isText = typeof value === 'string' || typeof value === 'number';
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Text style={styles.label}>{label}</Text>
      <View style={styles.value}>
        {isText ? (
          <Text numberOfLines={1} style={[styles.text, valueColor ? { color: valueColor } : null]}>
            {value}
          </Text>
        ) : (
          value
        )}
      </View>
      <Icon name={icon} size={14} color="#b4b9c1" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    backgroundColor: '#fff',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '#ececec',
  },
  pressed: { backgroundColor: '#f6f6f6' },
  label: { fontSize: 15, color: '#1f2329' },
  value: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
  },
  text: { flexShrink: 1, fontSize: 14, color: '#8a8f99' },
});
