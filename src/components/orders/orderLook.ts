// The common look of all order lists.
import { StyleSheet } from 'react-native';

import { space, tint } from '@/app/look';

import { goodsTint } from '../goods/goodsTint';

/** Settings of the lists. */
export const orderList = {
  hidesReason: true,
  recycles: true,
  ListLoadDataText: '订单加载中',
  ListEmptyComponentText: '暂无相关订单',
  contentContainerStyle: { paddingBottom: space.apart },
} as const;

export const orderLook = StyleSheet.create({
  card: {
    gap: space.apart,
    marginTop: space.apart,
    marginHorizontal: space.apart,
    padding: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  state: { fontSize: 14, color: goodsTint.red },
  paid: { color: '#ff5000' },
  sum: { fontSize: 13, color: tint.soft },
});
