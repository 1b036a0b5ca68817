// Lies over a header, status bar included, while something is searched for.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';

import { Touch } from '../Touch';

export interface SearchCoverLook {
  color: string;
  textColor?: string;
}

interface Props extends SearchCoverLook {
  onCancel(): void;
  /** Where the word is typed or shown. */
  children: ReactNode;
}

export const SearchCover = ({ color, textColor = tint.ink, onCancel, children }: Props) => (
  <View style={[styles.cover, { paddingTop: GOD.APP_STATUSBAR_HEIGHT, backgroundColor: color }]}>
    <Touch style={styles.cancel} onPress={onCancel}>
      <Text style={[styles.text, { color: textColor }]}>取消</Text>
    </Touch>
    <View style={styles.field}>{children}</View>
  </View>
);

const EDGE = 15;

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 11,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: EDGE,
  },
  cancel: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: EDGE },
  text: { fontSize: 15 },
  field: { flex: 1 },
});
