// The kinds of goods in a category, by section.
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';
import { rowShare } from '@/utils/rowPart';

import type { GoodsKind, Section } from './category';

interface Props {
  list: readonly Section[];
  onOpen(kind: GoodsKind): void;
}

export const Sections = memo(({ list, onOpen }: Props) =>
  list.map(
    ({ name, children }, index) =>
      children.length > 0 && (
        <View key={index} style={styles.section}>
          <Text numberOfLines={1} style={styles.title}>
            {name}
          </Text>
          <View style={styles.kinds}>
            {children.map((kind, place) => (
              <Touch key={kind.number || place} style={styles.kind} onPress={() => onOpen(kind)}>
                <ImageUri
                  source={{ uri: kind.imgsrc }}
                  thumb={200}
                  radius={6}
                  style={styles.picture}
                />
                <Text numberOfLines={1} style={styles.name}>
                  {kind.name}
                </Text>
              </Touch>
            ))}
          </View>
        </View>
      ),
  ),
);
Sections.displayName = 'Sections';

const styles = StyleSheet.create({
  section: { paddingTop: space.edge },
  title: { paddingHorizontal: space.apart, fontSize: 14, fontWeight: 'bold', color: tint.ink },
  kinds: { flexDirection: 'row', flexWrap: 'wrap' },
  kind: {
    width: rowShare(3),
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.near,
    paddingHorizontal: space.tight,
    borderRadius: 8,
  },
  picture: { width: 60, height: 60 },
  name: { fontSize: 12, color: tint.soft },
});
