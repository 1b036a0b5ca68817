import { StyleSheet } from 'react-native';

import { space, tint } from '@/app/look';

export const rowStyles = StyleSheet.create({
  row: { paddingHorizontal: space.edge, paddingVertical: 10, gap: 6 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.near, minHeight: 32 },
  name: { flexShrink: 1, fontSize: 13, fontWeight: '600', color: tint.soft },
  time: { flexShrink: 0, fontSize: 12, color: tint.faint },
});
