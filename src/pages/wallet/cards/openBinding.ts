import type { Fields } from '@/app/server/Http';
import { actionStep } from '@/components/pay/actionStep';
import { PopPay } from '@/components/pay/PopPay';

interface Binding {
  title: string;
  action: 'huifu_bank_out_bind' | 'huifu_bank_bind_check';
  fields: Fields;
  /** Opens the list of the user's cards. */
  showCards(): void;
}

/** Asks the user on the payment sheet to confirm the binding of a card. */
export const openBinding = ({ title, action, fields, showCards }: Binding) =>
  PopPay.open([
    actionStep({
      type: ['button', title, '', '', '', '', '立即绑卡'],
      machine: true,
      action,
      fields,
      showRecord: showCards,
      unanswered: '未收到绑卡结果，请以银行卡列表为准',
    }),
  ]);
