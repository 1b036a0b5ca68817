// A product in a grid of two columns, and its placeholder while it loads.
import { memo, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { ImageUri } from '@/components/media/ImageUri';
import { useWindowSize } from '@/platform/layout/window';

import { fittingPrice } from '../pay/figures';
import { Touch } from '../Touch';
import { type GoodsCard, isPrice } from './goods';
import { GiftMark, MemberPrice, PointsPill } from './GoodsMarks';
import { goodsTint } from './goodsTint';

interface TileProps {
  /** Index in the grid. Even ones are on the left. */
  index: number;
  picture: string;
  /** Width of the thumbnail, for pictures in the object store. */
  thumb?: number;
  name: ReactNode;
  price: string;
  /** "" if members pay the same price. */
  memberPrice: string;
  /** Shown on top of the picture. */
  mark?: ReactNode;
  /** Shown below the prices. */
  children?: ReactNode;
  onPress(): void;
}

/** The look of a product in a grid, for the mall and the shops. */
export const GoodsTile = ({ index, picture, thumb, onPress, ...texts }: TileProps) => (
  <Touch style={usePlace(index)} onPress={onPress}>
    <ImageUri
      source={{ uri: picture }}
      thumb={thumb}
      resizeMode="cover"
      loading={picture !== ''}
      bgSize={44}
      style={styles.picture}
    >
      {texts.mark}
    </ImageUri>
    <Text numberOfLines={1} style={styles.name}>
      {texts.name}
    </Text>
    <View style={styles.prices}>
      <Text numberOfLines={1} style={[styles.price, fittingPrice(texts.price, 19, PRICE_ROOM)]}>
        <Text style={styles.sign}>￥</Text>
        {texts.price}
      </Text>
      {texts.memberPrice !== '' && <MemberPrice hasIcon text={texts.memberPrice} />}
    </View>
    {texts.children}
  </Touch>
);

interface Props {
  item: GoodsCard;
  index: number;
  hasGiftMark?: boolean;
  /** Shows the points, but not to review accounts. */
  hasPoints?: boolean;
}

export const GoodsCell = memo(function GoodsCell({ item, index, hasGiftMark, hasPoints }: Props) {
  const { goods_id, goods_get_bouns } = item;
  return (
    <GoodsTile
      index={index}
      picture={item.goods_imgsrc}
      thumb={300}
      name={item.goods_name}
      price={item.goods_price_show}
      memberPrice={isPrice(item.goods_price_vip_show) ? item.goods_price_vip : ''}
      mark={hasGiftMark && item.is_gift === 1 && <GiftMark size={40} />}
      onPress={() => GOD.navigationRef?.navigate('CommodityDetails', { number: goods_id })}
    >
      {hasPoints && goods_get_bouns !== '' && !GOD.userinfo.is_check && (
        <PointsPill text={goods_get_bouns} />
      )}
    </GoodsTile>
  );
});

export const GoodsCellBlank = ({ index }: { index: number }) => (
  <View style={[usePlace(index), styles.blank]}>
    <View style={[styles.picture, styles.blankShape]} />
    <View style={[styles.blankShape, styles.blankName]} />
    <View style={[styles.blankShape, styles.blankPrice]} />
  </View>
);

/** With a fixed width, since the last of an odd number of products would otherwise fill the whole row. */
function usePlace(index: number) {
  const { width } = useWindowSize();
  return [{ width: width / 2 }, styles.cell, index % 2 ? styles.right : styles.left];
}

/** Space to the screen's edge, and half of the space between the columns. */
const [EDGE, MIDDLE] = [15, 2.5];
/** Width left for the price beside the currency sign. */
const PRICE_ROOM = 126;

const styles = StyleSheet.create({
  cell: { gap: space.near, paddingTop: 20 },
  left: { paddingLeft: EDGE, paddingRight: MIDDLE },
  right: { paddingLeft: MIDDLE, paddingRight: EDGE },
  picture: {
    aspectRatio: 0.85,
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: goodsTint.ground,
    boxShadow: '0 0 6px rgba(238,238,238,.3)',
  },
  name: { minHeight: 20, fontSize: 14, lineHeight: 20, color: tint.ink },
  prices: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: space.near,
    rowGap: space.tight,
    minHeight: 24,
  },
  price: { flexShrink: 0, maxWidth: '100%', fontWeight: '600', color: goodsTint.red },
  sign: { fontSize: 13 },
  blank: { opacity: 0.3 },
  blankShape: { backgroundColor: '#d8d8d8' },
  blankName: { height: 16 },
  blankPrice: { width: '40%', height: 24 },
});
