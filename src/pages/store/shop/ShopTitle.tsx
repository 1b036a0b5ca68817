// A shop's name with its tags.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { ShopTags } from '@/components/shop/ShopTags';

import type { ShopDetail } from './shopDetail';

interface Props {
  shop: Pick<ShopDetail, 'shop_name' | 'shop_vip' | 'view_type_txt'>;
  /** Shown at the end of the row. */
  children?: ReactNode;
}

export const ShopTitle = ({ shop, children }: Props) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.name}>
        {shop.shop_name}
      </Text>
      <ShopTags hasGifts={shop.shop_vip === 1} tags={[shop.view_type_txt]} style={styles.tags} />
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: { minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: space.apart },
  texts: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space.near,
    rowGap: space.tight,
  },
  name: {
    flexShrink: 1,
    maxWidth: '100%',
    fontSize: 18,
    lineHeight: 26,
    fontWeight: '700',
    color: tint.ink,
  },
  tags: { maxWidth: '100%' },
});
