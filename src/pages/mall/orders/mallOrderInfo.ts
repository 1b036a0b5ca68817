// What an order's page tells in rows, and what it offers to do. Both grow with the order's state.
import type { ActionName } from '@/app/server/actionTable';
import type { LineTexts } from '@/components/orders/GoodsLines';
import { type InfoRow, infoRows } from '@/components/orders/orderInfo';
import { OrderState } from '@/components/orders/order';

import type { MallOrderRecord } from './mallOrder';

/** Goods in an order tell the points that they have brought. */
export const pointsOf: LineTexts = ({ user_get_bouns }) => ({ points: user_get_bouns });

const NONE = '--';

export const mallInfoRows = (order: MallOrderRecord): InfoRow[] => [
  ...infoRows(
    order,
    order.state < OrderState.returned
      ? []
      : [
          { label: '售后时间', value: order.stop_time || NONE },
          { label: '售后备注', value: order.stop_tips || NONE },
        ],
  ),
  ...order.tips_list,
];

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
  order.state === OrderState.unpaid || order.buy_type === 1 || buttonsOf(order).length > 0;
