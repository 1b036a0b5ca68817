// The shop that sells a goods.
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';

import type { GoodsDetail } from './goodsDetail';

interface Props {
  goods: GoodsDetail;
  onPress(): void;
}

const UNSET = ['', '0', 'false'];

export function ShopRow({ goods, onPress }: Props) {
  const { shop_banner_show, shop_name, shop_address_show, shop_vip } = goods;
  const tags = [
    UNSET.includes(shop_vip) ? '' : '礼包商家',
    goods.view_type_txt,
    goods.post_type_txt,
  ].filter(Boolean);
  return (
    <Pressable
      accessibilityRole="button"
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={onPress}
    >
      {shop_banner_show !== '' && (
        <ImageUri
          source={{ uri: shop_banner_show }}
          thumb={100}
          resizeMode="cover"
          radius={6}
          style={styles.picture}
        />
      )}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {shop_name}
        </Text>
        {shop_address_show !== '' && (
          <View style={styles.line}>
            <Icon name="icon-dizhi" size={12} color={tint.faint} />
            <Text numberOfLines={1} style={styles.address}>
              {shop_address_show}
            </Text>
          </View>
        )}
        <View style={[styles.line, styles.tags]}>
          {tags.map((tag, index) => (
            <Text key={index} numberOfLines={1} style={styles.tag}>
              {tag}
            </Text>
          ))}
        </View>
      </View>
      <View style={styles.way}>
        <Icon name="icon-diy-IntoTheShop" size={18} />
        <Text style={styles.wayText}>进店逛逛</Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 80,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingHorizontal: space.edge,
    backgroundColor: tint.white,
  },
  pressed: { backgroundColor: tint.pressed },
  picture: { width: 56, height: 56 },
  texts: { flex: 1, gap: space.tight },
  name: { fontSize: 15, lineHeight: 20, fontWeight: '600', color: tint.ink },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  address: { flex: 1, fontSize: 12, lineHeight: 16, color: tint.faint },
  tags: { height: 16, overflow: 'hidden' },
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
  way: { alignItems: 'center', gap: space.tight },
  wayText: { fontSize: 11, color: tint.soft },
});
