// The store of an order, its products, and the amounts below.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';

import type { GoodsGroup, GoodsLine } from '../goods/goods';
import { StoreName } from '../goods/GoodsLineRow';
import { Touch } from '../Touch';
import { GoodsLines, type LineTexts } from './GoodsLines';

interface Props {
  group: GoodsGroup | undefined;
  textsOf: LineTexts;
  onStore?(): void;
  children: ReactNode;
}

export const OrderedGoods = ({ group, textsOf, onStore, children }: Props) => (
  <View style={styles.card}>
    <Touch style={styles.store} onPress={onStore}>
      <StoreName group={group} size={20} />
    </Touch>
    <GoodsLines group={group} textsOf={textsOf} openerOf={openerOf} />
    {children}
  </View>
);

const openerOf = ({ number }: GoodsLine) =>
  number === '' ? undefined : () => GOD.navigationRef?.navigate('CommodityDetails', { number });

const styles = StyleSheet.create({
  card: { gap: space.apart, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  store: { flexDirection: 'row' },
});
