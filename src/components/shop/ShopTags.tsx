// Tags beside a shop's name: whether it sells gifts, and others from the server.
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space } from '@/app/look';

import { goodsTint } from '../goods/goodsTint';

interface Props {
  hasGifts: boolean;
  /** Empty texts are ignored. */
  tags: readonly string[];
  style?: StyleProp<ViewStyle>;
}

export const ShopTags = ({ hasGifts, tags, style }: Props) => (
  <View style={[styles.row, style]}>
    {hasGifts && <Text style={[styles.tag, styles.gifts]}>礼包商家</Text>}
    {tags.filter(Boolean).map((tag, index) => (
      <Text key={index} numberOfLines={1} style={styles.tag}>
        {tag}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  tag: {
    flexShrink: 1,
    paddingHorizontal: 5,
    borderRadius: 3,
    overflow: 'hidden',
    fontSize: 10,
    lineHeight: 16,
    color: goodsTint.red,
    backgroundColor: 'rgba(225,75,74,.1)',
  },
  gifts: { flexShrink: 0 },
});
