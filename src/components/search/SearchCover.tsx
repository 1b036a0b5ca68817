// Covers a header and the status bar during a search.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';

import { Touch } from '../Touch';

interface Props {
  color?: string;
  textColor?: string;
  onCancel(): void;
  /** The search field or the search word. */
  children: ReactNode;
}

export const SearchCover = (props: Props) => (
  <View
    style={[
      styles.cover,
      { paddingTop: GOD.APP_STATUSBAR_HEIGHT, backgroundColor: props.color ?? tint.white },
    ]}
  >
    <Touch style={styles.cancel} onPress={props.onCancel}>
      <Text style={[styles.text, { color: props.textColor ?? tint.ink }]}>取消</Text>
    </Touch>
    <View style={styles.field}>{props.children}</View>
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
