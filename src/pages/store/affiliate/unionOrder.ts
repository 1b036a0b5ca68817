// What was bought on other shopping platforms. The server words it, but for the two amounts.
import type { Told } from '@/utils/shape';

const unionOrder = {
  number: '',
  order_name: '',
  shop_name: '',
  shop_ico: '',
  status: 0,
  status_txt: '',
  /** Points that come with it. */
  green_bouns: '',
  create_time: '',
  order_price: '',
  pay_price: '',
} as const;

export type UnionOrder = Told<typeof unionOrder>;

export const unionOrderPage = { orderData: [unionOrder] } as const;

/** How many there are: of all, and in each state by its order. */
export const unionOrderCounts = {
  OrderSum: 0,
  OrderSum1: 0,
  OrderSum2: 0,
  OrderSum3: 0,
  OrderSum4: 0,
} as const;

export type UnionOrderCounts = Told<typeof unionOrderCounts>;
