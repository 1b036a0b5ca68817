// The server's summary of an order before it is placed, and the order's goods in the server's notation.
import { goodsGroup, type GoodsGroup } from '@/components/goods/goods';
import { payType } from '@/components/pay/payType';
import { BC, fmt2Money, fmt2Number } from '@/utils/number';
import type { Told } from '@/utils/shape';

import { deliveryAddress } from '../addresses/address';

export const orderSummary = {
  goodsResultData: [goodsGroup],
  /** The order is sent to the first address. */
  addressArray: [deliveryAddress],
  payTypeArray: [payType],
  payGroupArray: [{ g_pay_type: '' }],
  OrderGoodsSum: '0',
  OrderMoneySum: '0',
  OrderPreferential: '0',
  OrderMoneyPaySum: '0',
  OrderMoneyBounsSum: '',
  user_vip: 0,
} as const;

export type OrderCheckedSummary = Told<typeof orderSummary>;

/** Returns "" without an address. */
export const addressNumberOf = ({ addressArray }: OrderCheckedSummary) =>
  addressArray[0]?.number ?? '';

/** The params of the order page. */
export const orderedGoods = { type: '', shop: [{ goods: '', sum: 0 }] } as const;

/** Goods and their quantities as the server reads them: "12=1,15=3". */
export const shopIdStr = (goods: readonly { goods: string; sum: number }[]) =>
  goods.map(({ goods: number, sum }) => `${number}=${sum}`).join(',');

export const linesOf = (groups: readonly GoodsGroup[]) =>
  groups.flatMap(({ shop }) => shop.map(({ number, sum }) => ({ goods: number, sum })));

/** A negative price is shown as 0. */
export function payableText({ OrderMoneyPaySum }: OrderCheckedSummary) {
  const isNegative = BC.add(OrderMoneyPaySum, 0).units < 0n;
  return fmt2Money(isNegative ? 0 : fmt2Number(OrderMoneyPaySum), 2);
}
