import { StyleSheet } from 'react-native';

export const rowStyles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingVertical: 10, gap: 6 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32 },
  name: { flexShrink: 1, fontSize: 13, fontWeight: '600', color: '#4e5560' },
  time: { flexShrink: 0, fontSize: 12, color: '#a3a8b0' },
});
