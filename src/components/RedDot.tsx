// Marks a row or button that leads to something new.
import { StyleSheet, View, type ViewProps } from 'react-native';

import { tint } from '@/app/look';

export const RedDot = ({ style, ...props }: ViewProps) => (
  <View {...props} style={[styles.dot, style]} />
);

const SIZE = 8;

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: tint.red,
    pointerEvents: 'none',
  },
});
