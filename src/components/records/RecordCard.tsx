// A record as a card of lines, each a name and what the server says.
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';

interface Line {
  label: string;
  value: string;
  color?: string;
  /** A press copies the value. */
  copies?: boolean;
}

export const RecordCard = ({ lines, children }: { lines: Line[]; children?: ReactNode }) => (
  <View style={styles.card}>
    {lines.map(({ label, value, color, copies }) => (
      <View key={label} style={styles.line}>
        <Text style={styles.label}>{label}</Text>
        {copies ? (
          <Pressable
            accessibilityRole="button"
            hitSlop={8}
            style={styles.copied}
            onPress={() => GOD.fn.copy(value)}
          >
            <Text style={[styles.value, styles.number]}>{value}</Text>
            <Icon name="icon-df-copy1" size={14} color="#ccc" />
          </Pressable>
        ) : (
          <Text style={[styles.value, color !== undefined && { color }]}>{value}</Text>
        )}
      </View>
    ))}
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: 10,
    marginTop: space.apart,
    marginHorizontal: space.apart,
    padding: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  line: { flexDirection: 'row', gap: space.apart },
  label: { flexShrink: 0, fontSize: 14, lineHeight: 20, color: tint.faint },
  value: {
    flex: 1,
    minWidth: 0,
    textAlign: 'right',
    fontSize: 14,
    lineHeight: 20,
    color: '#545454',
  },
  copied: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.near,
  },
  number: { flex: 0, flexShrink: 1 },
});
