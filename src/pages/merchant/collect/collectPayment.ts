// Takes a payer's money by the code on their phone. One code that was read is one payment.
import { refusalOf } from '@/app/server/ask';
import { Http } from '@/app/server/Http';
import { oneAtATime } from '@/app/session/oneAtATime';
import { type NotedPayment, whileNoted } from '@/app/session/paymentNotes';
import { showOutcome, showUnanswered } from '@/components/pay/outcome';
import { fmt2Money } from '@/utils/number';

export interface Payment {
  amount: string;
  /** For whom it is paid. */
  account: string;
  grade: number;
}

/** The payer may have to confirm it. The user may leave the screen and open it anew meanwhile. */
export const collectPayment = oneAtATime(async (code: string, payment: Payment) => {
  const { amount, account, grade } = payment;
  const wait = GOD.fn.loading.wait('处理中...');
  const fields = { auth_code: code, amount, account, grade, type: 'wechat' };
  const { success, data } = await whileNoted(COLLECTION, () =>
    Http.post('@huifu_payment_micropay', fields, null, { tellsFailure: false }),
  );
  Http.release('huifu_payment_micropay');
  wait.end();
  if (success) showOutcome(data.msg || `收款成功，${fmt2Money(amount)}元`, 'success');
  else if (data.code !== null) showOutcome(refusalOf(data), 'info', 5000);
  // Without a login it is the login screen that comes next.
  else if (GOD.fn.isLogin(false)) showUnanswered(COLLECTION.unanswered);
});

const COLLECTION: NotedPayment = {
  // The payer stands beside the user, and their phone knows.
  unanswered: '未收到收款结果，请先核对对方是否已扣款',
  record: ['FinanceRecord'],
};
