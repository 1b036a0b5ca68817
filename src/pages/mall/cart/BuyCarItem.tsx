// The lines of one store in the cart.
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { HookMap } from '@/app/storage/HookMap';
import type { GoodsGroup, GoodsLine } from '@/components/goods/goods';
import { StoreName } from '@/components/goods/GoodsLineRow';
import { keysOf } from '@/utils/list';

import { CartLine, type LineHandlers } from './CartLine';
import { Tick } from './Tick';

interface Props extends LineHandlers {
  item: GoodsGroup;
  /** The chosen lines of all stores. */
  storeList: HookMap<GoodsLine>;
}

export function BuyCarItem({ item, storeList, ...handlers }: Props) {
  const { shop: lines, store_name } = item;
  const isChosen = ({ number }: GoodsLine) => storeList.get(number) !== undefined;
  const isWhole = lines.length > 0 && lines.every(isChosen);
  const keys = keysOf(lines);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Tick
          isOn={isWhole}
          name={`${store_name}全部商品`}
          onPress={() => handlers.onSelect(!isWhole, lines)}
        />
        <StoreName group={item} />
      </View>
      {lines.map((line, index) => (
        <CartLine key={keys[index]} line={line} isChosen={isChosen(line)} {...handlers} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: space.edge,
    marginTop: space.apart,
    marginHorizontal: space.apart,
    padding: space.apart,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.apart },
});
