// An order of the mall as the server tells it, and how many there are in each state.
import { goodsGroup } from '@/components/goods/goods';
import type { Told } from '@/utils/shape';

/** The states of an order, in the order in which it passes them. */
export const MallOrderState = {
  unpaid: 0,
  paid: 1,
  sent: 2,
  finished: 3,
  /** Something was wrong with it. */
  returned: 4,
} as const;

export const mallOrder = {
  number: '',
  state: -1,
  state_show: '',
  time_show: '',
  order_money: '',
  preferential_money: '',
  pay_money: '',
  user_get_bouns: '',
  order_name: '',
  order_phone: '',
  order_address: '',
  send_name: '',
  send_number: '',
  send_time: '',
  finish_time: '',
  stop_time: '',
  stop_tips: '',
  order_pay_type_ico: '',
  order_pay_type_name: '',
  pay_number: '',
  time_pay_show: '',
  /** The first is the order's own. */
  stop_goods_array: [goodsGroup],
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

/** By the number of the state. */
export const orderCounts = {
  OrderSum0: 0,
  OrderSum1: 0,
  OrderSum2: 0,
  OrderSum3: 0,
  OrderSum4: 0,
} as const;

export type OrderCounts = Told<typeof orderCounts>;
