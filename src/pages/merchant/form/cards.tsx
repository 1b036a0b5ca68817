// White cards that group the fields of a form.
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';

interface Props {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export const FormCard = ({ style, children }: Props) => (
  <View style={[styles.card, styles.padding, style]}>{children}</View>
);

/** For rows, each with a line below it. */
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
  /** Puts the line below the last row onto the card's edge. */
  rows: { marginBottom: -StyleSheet.hairlineWidth },
});
