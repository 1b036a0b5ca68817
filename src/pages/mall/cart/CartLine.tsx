import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import type { GoodsLine } from '@/components/goods/goods';
import { GoodsLineRow } from '@/components/goods/GoodsLineRow';
import { fmt2Money } from '@/utils/number';

import { QuantityBox } from './QuantityBox';
import { Tick } from './Tick';

export interface LineHandlers {
  onSelect(isSelected: boolean, lines: readonly GoodsLine[]): void;
  onChangeSum(line: GoodsLine, sum: number): void;
  onPress(line: GoodsLine): void;
}

interface Props extends LineHandlers {
  line: GoodsLine;
  isChosen: boolean;
}

/** memo: a press on a tick renders only its own line. */
export const CartLine = memo(function CartLine({ line, isChosen, ...handlers }: Props) {
  const { onSelect, onChangeSum, onPress } = handlers;
  return (
    <View style={styles.row}>
      <Tick isOn={isChosen} name={line.name} onPress={() => onSelect(!isChosen, [line])} />
      <View style={styles.goods}>
        <GoodsLineRow
          line={line}
          price={`￥${fmt2Money(line.price, 0)}`}
          memberPrice={`会员价￥${fmt2Money(line.price_vip, 0)}`}
          end={<QuantityBox sum={line.sum} onChange={(sum) => onChangeSum(line, sum)} />}
          onPress={() => onPress(line)}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.apart },
  goods: { flex: 1 },
});
