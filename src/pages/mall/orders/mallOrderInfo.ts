// The rows and the buttons on an order's page. Both depend on the order's state.
import type { ActionName } from '@/app/server/actionTable';
import type { LineTexts } from '@/components/orders/GoodsLines';
import { type InfoRow, infoRows } from '@/components/orders/orderInfo';
import { OrderState } from '@/components/orders/order';

import type { MallOrderRecord } from './mallOrder';

/** Goods in an order show the points that they have earned. */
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
  /** The user has to give a reason. */
  needsReason?: boolean;
  /** The server defines the title and the effect of the button. */
  isServerNamed?: boolean;
}

export function buttonsOf(order: MallOrderRecord): OrderButton[] {
  const isServerNamed = order.buy_type === 1;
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
    !isServerNamed &&
      order.is_view_button_cancel_money === 1 && {
        title: '申请退款',
        color: 'theme',
        action: 'order_cancel_back',
        needsReason: true,
      },
    isServerNamed &&
      order.buy_type_txt1 !== '' && {
        title: order.buy_type_txt1,
        color: 'yellow',
        action: 'order_request_send',
        isServerNamed,
      },
    isServerNamed &&
      order.buy_type_txt2 !== '' && {
        title: order.buy_type_txt2,
        color: 'theme',
        action: 'order_request_back_money',
        isServerNamed,
      },
  ];
  return buttons.filter((button) => button !== false);
}

/** An unpaid order has a footer even without buttons. */
export const hasFooter = (order: MallOrderRecord) =>
  order.state === OrderState.unpaid || order.buy_type === 1 || buttonsOf(order).length > 0;
