// A sold order in a list: the buyer, the goods, and what the shop receives.
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { OrderState } from '@/components/orders/order';
import { OrderCard } from '@/components/orders/OrderCard';
import { MiddleCutText } from '@/platform/drawing/MiddleCutText';
import { fmt2Money } from '@/utils/number';

import { goodsTexts, type MerchantOrderRecord } from './merchantOrder';

interface Props {
  item: MerchantOrderRecord;
  /** The state by which the list is filtered. */
  type: number | string;
  onPress(order: MerchantOrderRecord): void;
}

export const ManagerOrderItem = memo(function ManagerOrderItem({ item, type, onPress }: Props) {
  const [yuan, cents] = String(fmt2Money(item.order_money || 0)).split('.');
  return (
    <OrderCard
      order={item}
      head={<Buyer order={item} />}
      textsOf={goodsTexts}
      onPress={() => onPress(item)}
    >
      <View style={styles.sums}>
        <Text style={styles.sum}>
          总价 ￥<Text style={styles.total}>{yuan}</Text>.{cents}
        </Text>
        <Text style={styles.sum}>
          实收金额 <Text style={styles.gained}>￥{item.order_shop_get_money || '0.00'}</Text>
        </Text>
        {type === OrderState.refunded && (
          <Text style={[styles.sum, styles.refund]}>退款金额 ￥{item.pay_money || '0.00'}</Text>
        )}
      </View>
    </OrderCard>
  );
});

const Buyer = ({ order }: { order: MerchantOrderRecord }) => (
  <View style={styles.buyer}>
    <View style={styles.face}>
      {order.user_id_ico ? (
        <ImageUri
          source={{ uri: order.user_id_ico }}
          thumb={100}
          resizeMode="cover"
          radius={FACE / 2}
          style={styles.picture}
        />
      ) : (
        <Icon name="icon-homes5" size={16} color={tint.soft} />
      )}
    </View>
    <View style={styles.names}>
      <MiddleCutText style={styles.name}>{`用户:${order.user_id}`}</MiddleCutText>
      <MiddleCutText style={styles.number}>{`单号:${order.order_number}`}</MiddleCutText>
    </View>
  </View>
);

const FACE = 30;

const styles = StyleSheet.create({
  buyer: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.near, minWidth: 0 },
  face: { width: FACE, height: FACE, alignItems: 'center', justifyContent: 'center' },
  picture: { width: FACE, height: FACE },
  names: { flex: 1, minWidth: 0 },
  name: { fontSize: 13, lineHeight: 18, fontWeight: '600', color: tint.ink },
  number: { fontSize: 12, lineHeight: 16, color: tint.faint },
  sums: { alignItems: 'flex-end', gap: space.tight },
  sum: { fontSize: 13, color: tint.soft },
  total: { fontSize: 16 },
  gained: { fontSize: 16, fontWeight: '600', color: tint.ink },
  refund: { color: goodsTint.red },
});
