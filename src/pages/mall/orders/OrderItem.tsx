// An order in a list. A sent order has a button to confirm that it has arrived.
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { StoreName } from '@/components/goods/GoodsLineRow';
import { goodsTint } from '@/components/goods/goodsTint';
import { OrderState } from '@/components/orders/order';
import { OrderCard } from '@/components/orders/OrderCard';
import { Touch } from '@/components/Touch';

import type { MallOrderRecord } from './mallOrder';
import { pointsOf } from './mallOrderInfo';

interface Props {
  item: MallOrderRecord;
  onPress(order: MallOrderRecord): void;
  /** The user has pressed the button that confirms the arrival. */
  onChecked(order: MallOrderRecord): void;
}

export const OrderItem = memo(function OrderItem({ item, onPress, onChecked }: Props) {
  return (
    <OrderCard
      order={item}
      head={<StoreName group={item.stop_goods_array[0]} />}
      textsOf={pointsOf}
      onPress={() => onPress(item)}
    >
      <View style={styles.sums}>
        <Text style={styles.sum}>总价 {item.order_money || '0.00'}</Text>
        <Text style={styles.sum}>
          实付金额 <Text style={styles.paidMoney}>{item.pay_money || '0.00'}</Text>
        </Text>
      </View>
      {item.state === OrderState.sent && (
        <View style={styles.bottom}>
          <Touch
            style={styles.button}
            pressedStyle={styles.pressed}
            onPress={() => onChecked(item)}
          >
            <Text style={styles.buttonText}>确认收货</Text>
          </Touch>
        </View>
      )}
    </OrderCard>
  );
});

const styles = StyleSheet.create({
  sums: { alignItems: 'flex-end', gap: space.tight },
  sum: { fontSize: 13, color: tint.soft },
  paidMoney: { fontSize: 16, fontWeight: '600', color: tint.ink },
  bottom: {
    alignItems: 'flex-end',
    paddingTop: space.apart,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tint.line,
  },
  button: {
    paddingHorizontal: space.edge,
    paddingVertical: space.near,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: goodsTint.red,
  },
  pressed: { backgroundColor: 'rgba(225,75,74,.08)' },
  buttonText: { fontSize: 14, color: goodsTint.red },
});
