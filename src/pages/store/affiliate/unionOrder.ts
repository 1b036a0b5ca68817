// Orders on other shopping platforms. Texts are shown as the server sends them; the app formats only the amounts.
import type { Told } from '@/utils/shape';

const unionOrder = {
  number: '',
  order_name: '',
  shop_name: '',
  shop_ico: '',
  status: 0,
  status_txt: '',
  /** The points that the user gets for the order. */
  green_bouns: '',
  create_time: '',
  order_price: '',
  pay_price: '',
} as const;

export type UnionOrder = Told<typeof unionOrder>;

export const unionOrderPage = { orderData: [unionOrder] } as const;

/** The number of all orders, then of those in each state, in the order of the tabs. */
export const unionOrderCounts = {
  OrderSum: 0,
  OrderSum1: 0,
  OrderSum2: 0,
  OrderSum3: 0,
  OrderSum4: 0,
} as const;

export type UnionOrderCounts = Told<typeof unionOrderCounts>;
