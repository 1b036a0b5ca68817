// The sales of a merchant's shop, for the start page of the back office.
import type { Told } from '@/utils/shape';

export const shopIndex = {
  face_url: '',
  shop_name: '--',
  shop_vip_txt: '',
  /** "shop": online, "store": a physical shop. */
  shop_type: '',
  shop_type_name: '',
  /** Turnover: total, not yet settled, and settled. */
  today_get: '0.00',
  last_get_and_wait: '0.00',
  get_all: '0.00',
  /** The orders of an online shop; only the last row is used. */
  ShopListArray: [{ order_sum: '0', order_sum_end: '0', order_sun_wait: '0' }],
  AllSaleMoney: '0.00',
  TodaySaleMoney: '0.00',
  WeekSaleMoney: '0.00',
  MonthSaleMoney: '0.00',
  AllSaleOrder: '0',
  TodaySaleOrder: '0',
  WeekSaleOrder: '0',
  MonthSaleOrder: '0',
  /** Orders that are not sent yet. */
  OrderSum1: 0,
} as const;

export type ShopIndex = Told<typeof shopIndex>;
