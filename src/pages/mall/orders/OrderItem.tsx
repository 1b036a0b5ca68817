// An order in a list: its store, its goods, what they cost, and the way to say that they have come.
import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { GoodsLineRow, StoreName } from '@/components/goods/GoodsLineRow';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';

import { type MallOrderRecord, MallOrderState } from './order';

interface Props {
  item: MallOrderRecord;
  onPress(order: MallOrderRecord): void;
  /** The parcel has come. */
  onChecked(order: MallOrderRecord): void;
}

export const OrderItem = memo(function OrderItem({ item, onPress, onChecked }: Props) {
  const [group] = item.stop_goods_array;
  const open = () => onPress(item);
  return (
    // A button may hold no other one: who hears the page opens the order by its goods.
    <Pressable accessible={false} style={styles.card} onPress={open}>
      <View style={styles.head}>
        <StoreName group={group} />
        <Text style={[styles.state, item.state === MallOrderState.paid && styles.paid]}>
          {item.state_show}
        </Text>
        <Icon name="icon-right" size={12} color={tint.hint} />
      </View>
      {group?.shop.map((line, index) => (
        <GoodsLineRow
          key={`${index} ${line.number}`}
          line={line}
          points={line.user_get_bouns}
          onPress={open}
        />
      ))}
      <View style={styles.sums}>
        <Text style={styles.sum}>总价 {item.order_money || '0.00'}</Text>
        <Text style={styles.sum}>
          实付金额 <Text style={styles.paidMoney}>{item.pay_money || '0.00'}</Text>
        </Text>
      </View>
      {item.state === MallOrderState.sent && (
        <View style={styles.bottom}>
          <Pressable
            accessibilityRole="button"
            style={({ pressed }) => [styles.button, pressed && styles.pressed]}
            onPress={() => onChecked(item)}
          >
            <Text style={styles.buttonText}>确认收货</Text>
          </Pressable>
        </View>
      )}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  card: {
    gap: space.apart,
    marginTop: space.apart,
    marginHorizontal: space.apart,
    padding: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  state: { fontSize: 14, color: goodsTint.red },
  paid: { color: '#ff5000' },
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
