// The shop that sells a product.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { ShopTags } from '@/components/shop/ShopTags';
import { Touch } from '@/components/Touch';

import type { GoodsDetail } from './goodsDetail';

interface Props {
  goods: GoodsDetail;
  onPress(): void;
}

const UNSET = ['', '0', 'false'];

export function ShopRow({ goods, onPress }: Props) {
  const { shop_banner_show, shop_name, shop_address_show, shop_vip } = goods;
  return (
    <Touch isRow style={styles.row} onPress={onPress}>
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
        <ShopTags
          hasGifts={!UNSET.includes(shop_vip)}
          tags={[goods.view_type_txt, goods.post_type_txt]}
          style={styles.tags}
        />
      </View>
      <View style={styles.way}>
        <Icon name="icon-diy-IntoTheShop" size={18} />
        <Text style={styles.wayText}>进店逛逛</Text>
      </View>
    </Touch>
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
  picture: { width: 56, height: 56 },
  texts: { flex: 1, gap: space.tight },
  name: { fontSize: 15, lineHeight: 20, fontWeight: '600', color: tint.ink },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  address: { flex: 1, fontSize: 12, lineHeight: 16, color: tint.faint },
  tags: { height: 16, overflow: 'hidden' },
  way: { alignItems: 'center', gap: space.tight },
  wayText: { fontSize: 11, color: tint.soft },
});
