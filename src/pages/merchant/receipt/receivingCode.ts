// The code for paying a shop, and the payments received with it.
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
  /** An address; a scanner reads only its query. */
  code_number: '',
  /** In percent: the shop's discount, and the points for the buyer. */
  shop_money_percentage: '',
  shop_bouns_percentage: '',
  shop_face_url: '',
  shop_name: '',
  orderArray: [receipt],
} as const;
