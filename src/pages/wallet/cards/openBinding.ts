import type { Fields } from '@/app/server/Http';
import { PopPay, type PopPayPressEvent } from '@/components/pay/PopPay';
import { postPayment } from '@/components/pay/postPayment';

interface Binding {
  title: string;
  action: 'huifu_bank_out_bind' | 'huifu_bank_bind_check';
  fields: Fields;
  /** Leads to the user's cards, the new one among them. */
  showCards(): void;
}

/** Has the binding of a card confirmed on the payment sheet. One confirmation binds once, whatever the network does. */
export function openBinding({ title, action, fields, showCards }: Binding) {
  const bind = (event: PopPayPressEvent) =>
    postPayment(
      event,
      action,
      { ...fields, trade_password: event.value, ...event.token },
      {
        showRecord: showCards,
        unanswered: '未收到绑卡结果，请以银行卡列表为准',
        onSuccess() {
          PopPay.close();
          showCards();
        },
      },
    );
  PopPay.open([
    { type: ['button', title, '', '', '', '', '立即绑卡'], machine: true, onPress: bind },
  ]);
}
