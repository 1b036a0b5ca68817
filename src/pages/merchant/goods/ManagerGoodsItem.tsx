// A product in the merchant's list, with its buttons.
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { isPrice } from '@/components/goods/goods';
import { GiftMark, MemberPrice, PointsPill } from '@/components/goods/GoodsMarks';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';

import { GoodsState, type MerchantGoodsRow } from './merchantGoods';

type Action = (goods: MerchantGoodsRow) => void;

interface Props {
  item: MerchantGoodsRow;
  onDown: Action;
  onDelete: Action;
  onEdit: Action;
}

export const ManagerGoodsItem = memo(function ManagerGoodsItem({ item, ...actions }: Props) {
  const button = (title: string, action: Action) => (
    <Touch hitSlop={BUTTON_SLOP} style={styles.button} onPress={() => action(item)}>
      <Text style={styles.buttonText}>{title}</Text>
    </Touch>
  );
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <View style={styles.picture}>
          {item.goods_imgsrc === '' ? (
            <Icon name="icon-diy-logo" size={LOGO} style={styles.logo} />
          ) : (
            <ImageUri
              source={{ uri: item.goods_imgsrc }}
              thumb={THUMB}
              resizeMode="cover"
              bgSize={LOGO}
              style={StyleSheet.absoluteFill}
            />
          )}
          {item.is_gift === 1 && <GiftMark />}
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {item.goods_name}
          </Text>
          <View style={styles.marks}>
            {isPrice(item.goods_price_vip) && (
              <MemberPrice text={`会员价￥${item.goods_price_vip}`} style={styles.whole} />
            )}
            {item.seo_name !== '' && <PointsPill text={item.seo_name} />}
          </View>
          <View style={styles.bottom}>
            <Text numberOfLines={1} style={styles.price}>
              ￥{item.goods_price}
            </Text>
            <View style={styles.buttons}>
              {item.goods_state === GoodsState.listed && button('下架', actions.onDown)}
              {item.goods_state === GoodsState.unlisted && button('删除', actions.onDelete)}
              {button('编辑', actions.onEdit)}
            </View>
          </View>
        </View>
      </View>
      <View style={styles.tips}>
        <Text numberOfLines={1} style={styles.tip}>
          {item.user_tips}
        </Text>
        <Text numberOfLines={1} style={[styles.tip, styles.memberTip]}>
          {item.user_tips_vip}
        </Text>
      </View>
    </View>
  );
});

const PICTURE = 88;
const THUMB = 200;
const LOGO = 30;
/** Enlarges the touch area only upwards and downwards, because the buttons are next to each other. */
const BUTTON_SLOP = { top: space.near, bottom: space.near };

const styles = StyleSheet.create({
  card: {
    marginTop: space.apart,
    marginHorizontal: space.apart,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
  row: { flexDirection: 'row', gap: space.apart, padding: space.apart },
  picture: {
    width: PICTURE,
    height: PICTURE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: goodsTint.ground,
  },
  logo: { opacity: 0.1 },
  texts: { flex: 1, justifyContent: 'space-between', gap: space.tight },
  name: { fontSize: 15, lineHeight: 20, color: tint.ink },
  marks: { flexDirection: 'row', alignItems: 'center', gap: space.near, minHeight: 18 },
  whole: { flexShrink: 0 },
  bottom: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.tight,
  },
  price: { maxWidth: '100%', fontSize: 16, fontWeight: '600', color: goodsTint.red },
  buttons: { flexDirection: 'row', gap: space.near, marginLeft: 'auto' },
  button: {
    paddingHorizontal: space.near,
    paddingVertical: space.tight,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: tint.hint,
  },
  buttonText: { fontSize: 12, lineHeight: 16, color: tint.soft },
  tips: { flexDirection: 'row' },
  tip: {
    flex: 1,
    minHeight: 24,
    paddingHorizontal: space.near,
    textAlign: 'center',
    fontSize: 11,
    lineHeight: 24,
    color: tint.white,
    backgroundColor: goodsTint.red,
  },
  memberTip: { color: goodsTint.gold, backgroundColor: tint.ink },
});
