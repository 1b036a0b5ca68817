// What is done to an order is confirmed on the payment sheet, with a check that a human does it.
import type { ActionName } from '@/app/server/actionTable';
import type { Fields } from '@/app/server/Http';
import { PopPay } from '@/components/pay/PopPay';
import { postPayment } from '@/components/pay/postPayment';

export interface OrderAction {
  action: ActionName;
  /** What is done, in the words of its button. */
  name: string;
  title?: string;
  fields: Fields;
  onSuccess(): void;
  /** The sheet tells why, and stays. */
  onRefusal?(): void;
  /** No answer came: shows what the server knows of the order. */
  showRecord(): void;
}

export const confirmOnSheet = ({ title = '交易确认', ...order }: OrderAction) =>
  PopPay.open([
    {
      type: ['button', title, order.name, '', '', '', '确认提交'],
      machine: true,
      onPress: (event) =>
        postPayment(
          event,
          order.action,
          { ...order.fields, trade_password: event.value, ...event.token },
          {
            onSuccess() {
              PopPay.close();
              order.onSuccess();
            },
            onRefusal: order.onRefusal,
            showRecord: order.showRecord,
            unanswered: '未收到处理结果，请以订单记录为准',
          },
        ),
    },
  ]);
