// A product with its quantity in a cart or an order, and the store's name above such rows.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';
import { MiddleCutText } from '@/platform/drawing/MiddleCutText';

import { fittingPrice } from '../pay/figures';
import { type GoodsGroup, type GoodsLine, isPrice } from './goods';
import { GiftMark, MemberPrice, PointsPill } from './GoodsMarks';
import { goodsTint } from './goodsTint';

interface GoodsLineRowProps {
  line: GoodsLine;
  /** Texts to show instead of the server's prices, and for the points. */
  price?: string;
  memberPrice?: string;
  points?: string;
  /** Replaces the quantity at the row's end; may contain buttons. */
  end?: ReactNode;
  onPress?(): void;
}

const [PICTURE, THUMB] = [100, 200];
/** Width for a price in the cart, where rows are narrowest: on its own line, and beside the quantity. */
const [WHOLE_ROOM, BESIDE_END] = [128, 90];
const PILL_EDGES = 12;

export function GoodsLineRow({ line, onPress, ...texts }: GoodsLineRowProps) {
  const { price = line.price, memberPrice = `会员价${line.price_vip}`, points = '' } = texts;
  const { end } = texts;
  const hasMemberPrice = isPrice(line.price_vip);
  const priceText = (
    <Text style={[styles.price, fittingPrice(price, 16, hasMemberPrice ? WHOLE_ROOM : BESIDE_END)]}>
      {price}
    </Text>
  );
  const name = (
    <Text numberOfLines={2} style={styles.name}>
      {line.name}
    </Text>
  );
  return (
    <Touch holdsButtons={Boolean(end)} style={styles.row} onPress={onPress}>
      <View style={styles.picture}>
        {line.imgsrc !== '' && (
          <ImageUri
            source={{ uri: line.imgsrc }}
            thumb={THUMB}
            resizeMode="cover"
            bgSize={30}
            style={StyleSheet.absoluteFill}
          />
        )}
        {line.is_gift === 1 && <GiftMark />}
      </View>
      <View style={styles.texts}>
        {end && onPress ? (
          // Screen readers can't press a row with buttons inside: they press its name.
          <Touch onPress={onPress}>{name}</Touch>
        ) : (
          name
        )}
        {points !== '' && <PointsPill text={points} />}
        <View style={styles.bottom}>
          {hasMemberPrice && priceText}
          <View style={styles.lastLine}>
            {hasMemberPrice ? (
              <MemberPrice text={memberPrice} room={BESIDE_END - PILL_EDGES} />
            ) : (
              priceText
            )}
            {end ?? <Text style={styles.sum}>x{line.sum}</Text>}
          </View>
        </View>
      </View>
    </Touch>
  );
}

interface StoreNameProps {
  group: GoodsGroup | undefined;
  size?: number;
}

export const StoreName = ({ group, size = 24 }: StoreNameProps) => (
  <View style={styles.store}>
    {group?.store_imgsrc ? (
      <ImageUri
        source={{ uri: group.store_imgsrc }}
        thumb={100}
        resizeMode="cover"
        radius={4}
        style={{ width: size, height: size }}
      />
    ) : (
      <Icon name="icon-homes5" size={16} color="#545454" />
    )}
    <MiddleCutText style={styles.storeText}>{group?.store_name ?? ''}</MiddleCutText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexShrink: 1, gap: space.apart },
  picture: {
    width: PICTURE,
    height: PICTURE,
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: goodsTint.ground,
  },
  texts: { flex: 1, gap: space.tight },
  name: { fontSize: 14, lineHeight: 20, color: tint.ink },
  bottom: { flexGrow: 1, justifyContent: 'flex-end' },
  lastLine: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.tight,
  },
  price: { fontWeight: '600', color: goodsTint.red },
  sum: { fontSize: 14, lineHeight: 20, color: tint.soft },
  store: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.near, minWidth: 0 },
  storeText: { flex: 1, fontSize: 14, fontWeight: '600', color: tint.ink },
});
