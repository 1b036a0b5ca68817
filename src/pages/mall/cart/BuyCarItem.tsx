// What the cart holds from one store.
import type { HookMap } from '@/app/storage/HookMap';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { GoodsGroup, GoodsLine } from '@/components/goods/goods';
import { GoodsLineRow, StoreName } from '@/components/goods/GoodsLineRow';
import { keysOf } from '@/utils/list';
import { fmt2Money } from '@/utils/number';

import { QuantityBox } from './QuantityBox';
import { Tick } from './Tick';

interface Props {
  item: GoodsGroup;
  /** The chosen lines of all stores. */
  storeList: HookMap<GoodsLine>;
  onSelect(isSelected: boolean, lines: readonly GoodsLine[]): void;
  onChangeSum(line: GoodsLine, sum: number): void;
  onPress(line: GoodsLine): void;
}

export function BuyCarItem({ item, storeList, onSelect, onChangeSum, onPress }: Props) {
  const { shop: lines } = item;
  const isChosen = ({ number }: GoodsLine) => storeList.get(number) !== undefined;
  const isWhole = lines.length > 0 && lines.every(isChosen);
  const keys = keysOf(lines);
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Tick
          isOn={isWhole}
          name={`${item.store_name}全部商品`}
          onPress={() => onSelect(!isWhole, lines)}
        />
        <StoreName group={item} />
      </View>
      {lines.map((line, index) => (
        <View key={keys[index]} style={styles.row}>
          <Tick
            isOn={isChosen(line)}
            name={line.name}
            onPress={() => onSelect(!isChosen(line), [line])}
          />
          <View style={styles.line}>
            <GoodsLineRow
              line={line}
              price={`￥${fmt2Money(line.price, 0)}`}
              memberPrice={`会员价￥${fmt2Money(line.price_vip, 0)}`}
              end={<QuantityBox sum={line.sum} onChange={(sum) => onChangeSum(line, sum)} />}
              onPress={() => onPress(line)}
            />
          </View>
        </View>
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
  line: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.apart },
});
