// Asks the user on the payment sheet to confirm an action on an order. The sheet includes a check against robots.
import type { Fields } from '@/app/server/Http';
import { type ActionStep, actionStep } from '@/components/pay/actionStep';
import { PopPay } from '@/components/pay/PopPay';

interface OrderAction extends Pick<ActionStep, 'action' | 'showRecord' | 'onDone' | 'onRefusal'> {
  /** The action, named as on its button. */
  name: string;
  title?: string;
  fields: Fields;
}

export const confirmOnSheet = ({ title = '交易确认', name, ...order }: OrderAction) =>
  PopPay.open([
    actionStep({
      ...order,
      type: ['button', title, name, '', '', '', '确认提交'],
      machine: true,
      unanswered: '未收到处理结果，请以订单记录为准',
    }),
  ]);
