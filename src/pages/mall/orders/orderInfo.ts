// What an order's page tells in rows, and what it offers to do. Both grow with the order's state.
import type { ActionName } from '@/app/server/actionTable';

import { type MallOrderRecord, MallOrderState } from './order';

export interface InfoRow {
  label: string;
  value: string;
  color?: string;
  icon?: string;
  /** Told once a press has copied the value. */
  copied?: string;
  /** What is longer is cut, and comes whole by a copy. */
  lines?: number;
}

const NONE = '--';

export function infoRows(order: MallOrderRecord): InfoRow[] {
  const { state } = order;
  const rows: (InfoRow | false)[] = [
    { label: '订单状态', value: order.state_show },
    { label: '订单编号', value: order.number, copied: '订单编号已复制' },
    { label: '下单时间', value: order.time_show },
    state >= MallOrderState.paid && {
      label: '支付方式',
      value: order.order_pay_type_name,
      icon: order.order_pay_type_ico,
    },
    state >= MallOrderState.paid && {
      label: '支付交易号',
      value: order.pay_number,
      copied: '支付交易号已复制',
      lines: 2,
    },
    state >= MallOrderState.paid && { label: '付款时间', value: order.time_pay_show || NONE },
    state >= MallOrderState.sent && { label: '发货时间', value: order.send_time || NONE },
    state >= MallOrderState.returned && { label: '售后时间', value: order.stop_time || NONE },
    state >= MallOrderState.returned && { label: '售后备注', value: order.stop_tips || NONE },
    state >= MallOrderState.finished && { label: '完成时间', value: order.finish_time },
    ...order.tips_list,
  ];
  return rows.filter((row) => row !== false);
}

export interface OrderButton {
  title: string;
  color: 'amber' | 'theme' | 'yellow';
  action: ActionName;
  /** The user has to say why. */
  needsReason?: boolean;
  /** Named by the server, which alone knows what it does. */
  isNamed?: boolean;
}

export function buttonsOf(order: MallOrderRecord): OrderButton[] {
  const isNamed = order.buy_type === 1;
  const buttons: (OrderButton | false)[] = [
    order.is_view_button_stop === 1 && {
      title: '申请售后',
      color: 'amber',
      action: 'order_stop',
      needsReason: true,
    },
    order.is_view_button_finish === 1 && {
      title: '确认收货',
      color: 'theme',
      action: 'order_finish',
    },
    order.is_view_button_cancel === 1 && {
      title: '取消订单',
      color: 'theme',
      action: 'order_cancel',
      needsReason: true,
    },
    !isNamed &&
      order.is_view_button_cancel_money === 1 && {
        title: '申请退款',
        color: 'theme',
        action: 'order_cancel_back',
        needsReason: true,
      },
    isNamed &&
      order.buy_type_txt1 !== '' && {
        title: order.buy_type_txt1,
        color: 'yellow',
        action: 'order_request_send',
        isNamed,
      },
    isNamed &&
      order.buy_type_txt2 !== '' && {
        title: order.buy_type_txt2,
        color: 'theme',
        action: 'order_request_back_money',
        isNamed,
      },
  ];
  return buttons.filter((button) => button !== false);
}

/** An unpaid order keeps the place for its buttons, also while there are none. */
export const hasFooter = (order: MallOrderRecord) =>
  order.state === MallOrderState.unpaid || order.buy_type === 1 || buttonsOf(order).length > 0;
