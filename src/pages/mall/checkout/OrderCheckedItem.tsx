// The goods that an order contains from one store.
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { GoodsGroup } from '@/components/goods/goods';
import { GoodsLineRow, StoreName } from '@/components/goods/GoodsLineRow';
import { fmt2Money } from '@/utils/number';

export const OrderCheckedItem = ({ item }: { item: GoodsGroup }) => (
  <View style={styles.card}>
    <View style={styles.store}>
      <StoreName group={item} />
    </View>
    {item.shop.map((line, index) => (
      <GoodsLineRow
        key={`${index} ${line.number}`}
        line={line}
        memberPrice={`会员价${fmt2Money(line.price_vip, 0)}`}
        points={line.benefit_bouns_sum}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.edge, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  store: { flexDirection: 'row' },
});
