// An order in a list: the shop or buyer, the state and the products. `children` are the amounts below.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { GoodsLines, type LineTexts } from './GoodsLines';
import { type OrderRecord, OrderState } from './order';
import { orderLook } from './orderLook';

interface Props {
  order: OrderRecord;
  head: ReactNode;
  textsOf: LineTexts;
  onPress(): void;
  children: ReactNode;
}

export const OrderCard = ({ order, head, textsOf, onPress, children }: Props) => (
  // For screen readers the products inside are the buttons that open the order.
  <Touch holdsButtons style={orderLook.card} onPress={onPress}>
    <View style={styles.head}>
      {head}
      <Text style={[orderLook.state, order.state === OrderState.paid && orderLook.paid]}>
        {order.state_show}
      </Text>
      <Icon name="icon-right" size={12} color={tint.hint} />
    </View>
    <GoodsLines group={order.stop_goods_array[0]} textsOf={textsOf} openerOf={() => onPress} />
    {children}
  </Touch>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
});
