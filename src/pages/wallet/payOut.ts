// A withdrawal on the payment sheet: the payment password asks for it, the SMS code carries it out.
import { readRecord } from '@/app/server/ask';
import { actionStep } from '@/components/pay/actionStep';
import { PopPay } from '@/components/pay/PopPay';

/** What the server calls the withdrawal that waits for its SMS code. */
export const requested = { output_number: '' } as const;

interface Withdrawal {
  /** In whole yuan. */
  money: string;
  /** Number of the card that it goes to. */
  bank_code: string;
  showRecord(): void;
}

export function payOut({ showRecord, ...fields }: Withdrawal) {
  let output_number = '';
  const { lang } = GOD.fn;
  return PopPay.open([
    actionStep({
      type: ['password', lang('system.popPasswordTips'), 'Qiv豆提现', fields.money, '￥'],
      machine: true,
      action: 'output',
      fields,
      goesOn(answer) {
        ({ output_number } = readRecord(answer, requested));
        return true;
      },
      tellsSuccess: false,
      // Nothing is paid out before the SMS code has arrived.
      showRecord() {},
      unanswered: '未收到回复，提现尚未进行，请重新提交',
    }),
    actionStep({
      type: ['verify', lang('system.popPasswordVerify')],
      machine: true,
      action: 'output_check',
      fields: ({ value }) => ({ RandCard: value, output_number, number: output_number }),
      showRecord,
      unanswered: '未收到提现结果，请以提现记录为准',
      record: ['WithdrawalRecord'],
    }),
  ]);
}
