// The small mark at the top of a sheet that the user can drag.
import { StyleSheet, View } from 'react-native';

export const DragMark = ({ background, color }: { background: string; color: string }) => (
  <View style={[styles.strip, { backgroundColor: background }]}>
    <View style={[styles.mark, { backgroundColor: color }]} />
  </View>
);

const styles = StyleSheet.create({
  strip: { alignItems: 'center', paddingTop: 10, paddingBottom: 5 },
  mark: { width: 40, height: 5, borderRadius: 2.5 },
});
