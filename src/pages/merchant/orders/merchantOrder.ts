// An order as the seller sees it, and the number of orders in each state.
import { goodsGroup } from '@/components/goods/goods';
import type { LineTexts } from '@/components/orders/GoodsLines';
import { orderRecord } from '@/components/orders/order';
import type { Told } from '@/utils/shape';

export const merchantOrder = {
  ...orderRecord,
  order_number: '',
  /** The buyer. */
  user_id: '',
  user_id_ico: '',
  /** What the seller receives of the order's price. */
  order_shop_get_money: '',
  stop_goods_array: [{ ...goodsGroup, store_number: '', shop_type: '' }],
} as const;

export type MerchantOrderRecord = Told<typeof merchantOrder>;

export const merchantOrderPage = { orderListArray: [merchantOrder] } as const;

export const merchantOrderCounts = {
  OrderSum: 0,
  OrderSum1: 0,
  OrderSum2: 0,
  OrderSum3: 0,
  /** Refunded. */
  OrderSum4: 0,
  /** After-sales cases. */
  OrderSumAsk: 0,
} as const;

export type MerchantOrderCounts = Told<typeof merchantOrderCounts>;

export const goodsTexts: LineTexts = ({ price, price_vip, seo_name }) => ({
  price: `￥${price}`,
  memberPrice: `会员价￥${price_vip}`,
  points: seo_name,
});
