// The order's information, a row for each item. What others may ask for can be copied.
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { ImageUri } from '@/components/media/ImageUri';

import type { InfoRow } from './orderInfo';

export const InfoRows = ({ rows }: { rows: readonly InfoRow[] }) => (
  <View style={styles.card}>
    {rows.map(({ label, value, color, icon, copied }, index) => (
      <Pressable
        key={`${index} ${label}`}
        accessibilityRole={copied ? 'button' : undefined}
        disabled={!copied}
        style={styles.row}
        onPress={() => GOD.fn.copy(value, copied)}
      >
        <Text style={styles.label}>{label}</Text>
        {Boolean(icon) && <ImageUri source={{ uri: icon }} style={styles.icon} />}
        <Text numberOfLines={2} style={[styles.value, Boolean(color) && { color }]}>
          {value}
        </Text>
      </Pressable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.apart, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  label: { flexGrow: 1, fontSize: 14, lineHeight: 20, color: tint.faint },
  icon: { width: 20, height: 20 },
  value: { flexShrink: 1, textAlign: 'right', fontSize: 14, lineHeight: 20, color: tint.ink },
});
