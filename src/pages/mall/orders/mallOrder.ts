// An order of the mall as the server sends it, and the number of orders in each state.
import { orderRecord } from '@/components/orders/order';
import type { Told } from '@/utils/shape';

export const mallOrder = {
  ...orderRecord,
  user_get_bouns: '',
  stop_time: '',
  stop_tips: '',
  is_view_button_stop: 0,
  is_view_button_finish: 0,
  is_view_button_cancel: 0,
  is_view_button_cancel_money: 0,
  /** 1: the server names the buttons. */
  buy_type: 0,
  buy_type_txt1: '',
  buy_type_txt2: '',
  tips_list: [{ label: '', value: '', color: '' }],
} as const;

export type MallOrderRecord = Told<typeof mallOrder>;

export const mallOrderPage = { orderListArray: [mallOrder] } as const;

/** The digit in each name is the state. */
export const orderCounts = {
  OrderSum0: 0,
  OrderSum1: 0,
  OrderSum2: 0,
  OrderSum3: 0,
  OrderSum4: 0,
} as const;

export type OrderCounts = Told<typeof orderCounts>;
