// The order's details, one row each. Rows with the text `copied` can be copied with a press.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { ImageUri } from '../media/ImageUri';
import { Touch } from '../Touch';

import type { InfoRow } from './orderInfo';

export const InfoRows = ({ rows }: { rows: readonly InfoRow[] }) => (
  <View style={styles.card}>
    {rows.map(({ label, value, color, icon, copied, lines }, index) => (
      <Touch
        key={`${index} ${label}`}
        accessibilityRole={copied ? 'button' : undefined}
        disabled={!copied}
        style={styles.row}
        onPress={() => GOD.fn.copy(value, copied)}
      >
        <Text style={styles.label}>{label}</Text>
        <View style={styles.end}>
          {Boolean(icon) && <ImageUri source={{ uri: icon }} style={styles.icon} />}
          <Text numberOfLines={lines} style={[styles.value, Boolean(color) && { color }]}>
            {value}
          </Text>
        </View>
      </Touch>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.apart, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  row: { flexDirection: 'row', gap: space.apart },
  label: { flexShrink: 0, maxWidth: '40%', fontSize: 14, lineHeight: 20, color: tint.faint },
  end: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: space.near },
  icon: { width: 20, height: 20 },
  value: {
    flexShrink: 1,
    maxWidth: '100%',
    textAlign: 'right',
    fontSize: 14,
    lineHeight: 20,
    color: tint.ink,
  },
});
