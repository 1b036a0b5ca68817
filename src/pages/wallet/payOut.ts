// The two steps of a withdrawal on the payment sheet: the password requests it, the SMS code carries it out.
import { readRecord } from '@/app/server/ask';
import { actionStep } from '@/components/pay/actionStep';
import { PopPay } from '@/components/pay/PopPay';

/** The server's number of the withdrawal that waits for its SMS code. */
export const requested = { output_number: '' } as const;

interface Withdrawal {
  /** In whole yuan. */
  money: string;
  /** Number of the card that receives the money. */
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
      showsSuccess: false,
      // There is no record yet: nothing is paid out before the user has entered the SMS code.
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
