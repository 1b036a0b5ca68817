// A nearby shop in the list: its picture, kind, name, address and distance.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { ShopTags } from '@/components/shop/ShopTags';
import { Touch } from '@/components/Touch';

import type { LinkShop } from './nearbyShops';

interface Props {
  shop: LinkShop;
  onPress(): void;
}

const THUMB = 300;

export function ShopCard({ shop, onPress }: Props) {
  const { shop_imgsrc, shop_vip, shop_type_txt, shop_map } = shop;
  const hasGifts = shop_vip !== 0;
  return (
    <Touch style={styles.card} onPress={onPress}>
      <View style={styles.picture}>
        {shop_imgsrc !== '' && (
          <ImageUri
            source={{ uri: shop_imgsrc }}
            thumb={THUMB}
            resizeMode="cover"
            bgSize={44}
            style={StyleSheet.absoluteFill}
          />
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          {(hasGifts || shop_type_txt !== '') && (
            <ShopTags hasGifts={hasGifts} tags={[shop_type_txt]} style={styles.tags} />
          )}
          <Text numberOfLines={1} style={styles.name}>
            {shop.shop_name}
          </Text>
        </View>
        <View style={styles.line}>
          <Icon name="icon-weizhiicon" size={12} color={tint.faint} />
          <Text numberOfLines={1} style={styles.address}>
            {shop.shop_address}
          </Text>
          {shop_map !== '' && (
            <>
              <View style={styles.divider} />
              <Text numberOfLines={1} style={styles.distance}>
                {shop_map}
              </Text>
            </>
          )}
        </View>
        <Text numberOfLines={2} style={styles.about}>
          {shop.shop_content}
        </Text>
      </View>
    </Touch>
  );
}

/** Placeholder for a shop that is still loading. */
export const ShopCardBlank = () => (
  <View style={styles.card}>
    <View style={[styles.picture, styles.blankPicture]}>
      <Icon name="icon-diy-logo" size={44} style={styles.logo} />
    </View>
    <View style={styles.texts}>
      <View style={styles.line}>
        <View style={[styles.blank, { width: 48 }]} />
        <View style={[styles.blank, { width: '45%' }]} />
      </View>
      <View style={[styles.line, styles.apart]}>
        <View style={[styles.blank, { width: '60%' }]} />
        <View style={[styles.blank, { width: 36 }]} />
      </View>
      <View style={[styles.blank, { width: '100%' }]} />
      <View style={[styles.blank, { width: '70%' }]} />
    </View>
  </View>
);

const PICTURE = 84;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: space.apart,
    marginHorizontal: space.apart,
    marginBottom: space.apart,
    padding: space.apart,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  picture: {
    width: PICTURE,
    height: PICTURE,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: tint.panel,
  },
  texts: { flex: 1, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  apart: { justifyContent: 'space-between' },
  tags: { flexShrink: 0, maxWidth: '60%' },
  name: { flex: 1, fontSize: 15, lineHeight: 22, fontWeight: '600', color: tint.ink },
  address: { flex: 1, fontSize: 12, lineHeight: 18, color: tint.faint },
  divider: { width: StyleSheet.hairlineWidth, height: 10, backgroundColor: tint.hint },
  distance: { maxWidth: '40%', fontSize: 12, lineHeight: 18, color: tint.soft },
  about: { fontSize: 12, lineHeight: 18, color: tint.soft },
  blankPicture: { alignItems: 'center', justifyContent: 'center' },
  logo: { opacity: 0.1 },
  blank: { height: 14, borderRadius: 4, backgroundColor: tint.blank },
});
