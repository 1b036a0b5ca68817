// Fields of a form that belong together.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';

export const FormCard = ({ children }: { children: ReactNode }) => (
  <View style={[styles.card, styles.padding]}>{children}</View>
);

/** For rows with a line below each of them, but for the last one. */
export const FormRows = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.rows}>{children}</View>
  </View>
);

export const CARD_PADDING = space.apart;

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: CARD_PADDING,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
  padding: { gap: space.near, paddingVertical: CARD_PADDING },
  rows: { marginBottom: -StyleSheet.hairlineWidth },
});
