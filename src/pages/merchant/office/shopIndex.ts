// What a merchant's shop has sold, as the first page of the back office tells it.
import type { Told } from '@/utils/shape';

export const shopIndex = {
  face_url: '',
  shop_name: '--',
  shop_vip_txt: '',
  /** "shop" sells online, "store" in a street. */
  shop_type: '',
  shop_type_name: '',
  /** Turnover: all, what is still to be settled, and what is. */
  today_get: '0.00',
  last_get_and_wait: '0.00',
  get_all: '0.00',
  /** The orders of a shop online; the last row counts. */
  ShopListArray: [{ order_sum: '0', order_sum_end: '0', order_sun_wait: '0' }],
  AllSaleMoney: '0.00',
  TodaySaleMoney: '0.00',
  WeekSaleMoney: '0.00',
  MonthSaleMoney: '0.00',
  AllSaleOrder: '0',
  TodaySaleOrder: '0',
  WeekSaleOrder: '0',
  MonthSaleOrder: '0',
  /** Orders that wait to be sent. */
  OrderSum1: 0,
} as const;

export type ShopIndex = Told<typeof shopIndex>;
