// The head of a sheet that slides up: a title, or a small mark that says it can be dragged.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export function SheetHeader({
  children,
  background,
  dotColor,
}: {
  children?: ReactNode;
  background: string;
  dotColor: string;
}) {
  if (children) return children;
  return (
    <View style={[styles.header, { backgroundColor: background }]}>
      <View style={[styles.dot, { backgroundColor: dotColor }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { alignItems: 'center', paddingTop: 10, paddingBottom: 5 },
  dot: { width: 40, height: 5, borderRadius: 2.5 },
});
