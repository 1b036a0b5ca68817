// The code by which a shop is paid, and what has come in by it.
import { percentageBounds } from '../shopProfile';

export const receipt = {
  pay_headimg: '',
  pay_name: '',
  order_state: '',
  time: '',
  order_money_value: '',
  order_get_money: '',
} as const;

export const receivingCode = {
  ...percentageBounds,
  /** An address: its query is what a scanner reads. */
  code_number: '',
  /** In percent: what the shop gives away of its prices, and as points. */
  shop_money_percentage: '',
  shop_bouns_percentage: '',
  shop_face_url: '',
  shop_name: '',
  orderArray: [receipt],
} as const;
