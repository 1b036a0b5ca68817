// A withdrawal on the payment sheet: the payment password asks for it, the SMS code carries it out.
import { readRecord } from '@/app/server/ask';
import { PopPay } from '@/components/pay/PopPay';
import { postPayment } from '@/components/pay/postPayment';

/** What the server calls the withdrawal that waits for its SMS code. */
export const requested = { output_number: '' } as const;

interface Withdrawal {
  /** In whole yuan. */
  money: string;
  /** Number of the card that it goes to. */
  bank_code: string;
  showRecord(): void;
}

const UNANSWERED = '未收到提现结果，请以提现记录为准';

export function payOut({ money, bank_code, showRecord }: Withdrawal) {
  let output_number = '';
  const { lang } = GOD.fn;
  return PopPay.open([
    {
      type: ['password', lang('system.popPasswordTips'), 'Qiv豆提现', money, '￥'],
      machine: true,
      onPress: (event) =>
        postPayment(
          event,
          'output',
          { trade_password: event.value, money, bank_code, ...event.token },
          {
            showRecord,
            unanswered: UNANSWERED,
            tellsSuccess: false,
            onSuccess(answer) {
              ({ output_number } = readRecord(answer, requested));
              event.that.step(true);
            },
          },
        ),
    },
    {
      type: ['verify', lang('system.popPasswordVerify')],
      machine: true,
      onPress: (event) =>
        postPayment(
          event,
          'output_check',
          { ...event.token, RandCard: event.value, output_number, number: output_number },
          {
            showRecord,
            unanswered: UNANSWERED,
            onSuccess() {
              PopPay.close();
              showRecord();
            },
          },
        ),
    },
  ]);
}
