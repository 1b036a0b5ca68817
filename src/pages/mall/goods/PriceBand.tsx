// What a goods costs, and the way to share it.
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { isPrice } from '@/components/goods/goods';
import { MemberPrice } from '@/components/goods/GoodsMarks';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

import type { GoodsDetail } from './goodsDetail';

interface Props {
  goods: GoodsDetail;
  onShare(): void;
}

export const PriceBand = ({ goods, onShare }: Props) => (
  <LinearGradient
    colors={['#f2605c', goodsTint.red, '#d23a3b']}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 1 }}
    style={styles.band}
  >
    <Icon name="icon-diy-logo" size={120} color={tint.white} style={styles.mark} />
    {goods.goods_is_gift === 1 && (
      <Icon
        name="icon-diy-gift-triangle"
        size={34}
        color={[tint.white, goodsTint.red]}
        style={styles.gift}
      />
    )}
    <View style={[styles.prices, goods.goods_is_gift === 1 && styles.besideGift]}>
      <Text numberOfLines={1} style={styles.price}>
        <Text style={styles.sign}>￥ </Text>
        {goods.goods_price}
      </Text>
      {isPrice(goods.goods_price_vip_true) && (
        <MemberPrice text={`会员价￥${goods.goods_price_vip}`} />
      )}
    </View>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="分享"
      style={({ pressed }) => [styles.share, pressed && styles.pressed]}
      onPress={onShare}
    >
      <View>
        <Text style={styles.word}>Qiv选</Text>
        <Text style={styles.word}>甄品</Text>
      </View>
      <Icon name="icon-diy-share" size={24} />
    </Pressable>
  </LinearGradient>
);

const styles = StyleSheet.create({
  band: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    marginTop: -space.near,
    paddingHorizontal: space.edge,
    overflow: 'hidden',
  },
  mark: { position: 'absolute', right: 60, top: -20, opacity: 0.12 },
  gift: { position: 'absolute', top: 0, left: 0 },
  prices: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space.near,
  },
  besideGift: { paddingLeft: space.near },
  price: { maxWidth: '100%', fontSize: 25, lineHeight: 32, fontWeight: '700', color: tint.white },
  sign: { fontSize: 15 },
  share: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingVertical: space.tight,
    paddingLeft: space.apart,
    borderLeftWidth: 1,
    borderStyle: 'dashed',
    // An iPhone draws no dashes where the sides differ in colour.
    borderColor: 'rgba(255,255,255,.6)',
  },
  word: { textAlign: 'center', fontSize: 12, lineHeight: 16, fontWeight: '600', color: tint.white },
  pressed: { opacity: 0.7 },
});
