// Takes a payer's money by the code on their phone. One code that was read is one payment.
import { refusalOf } from '@/app/server/ask';
import { Http } from '@/app/server/Http';
import { oneAtATime } from '@/app/session/oneAtATime';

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
  const { success, data } = await Http.post('@huifu_payment_micropay', fields);
  Http.release('huifu_payment_micropay');
  wait.end();
  if (success) GOD.fn.msg(data.msg, 'success', 'center', { duration: 3500 });
  else if (data.code !== null) GOD.fn.msg(refusalOf(data), 'info', 'center', { duration: 5000 });
  // Without a login it is the login screen that comes next.
  else if (GOD.fn.isLogin(false)) GOD.fn.msg(UNANSWERED, 'warning', 'center', { duration: 5000 });
});

/** The payer stands beside the user, and their phone knows. */
const UNANSWERED = '未收到收款结果，请先核对对方是否已扣款';
