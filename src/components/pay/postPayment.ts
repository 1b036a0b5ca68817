// Sends what a step of the payment sheet has confirmed, so that one press is one payment.
import type { ActionName } from '@/app/server/actionTable';
import { type Answer, type Fields, Http } from '@/app/server/Http';

import { PopPay, type PopPayPressEvent } from './PopPay';

interface Outcome {
  onSuccess(answer: Answer): void;
  /** No answer came, and the sheet has closed. Shows what the server knows of the payment. */
  showRecord(): void;
}

/** A refusal is told in the sheet, where the user can try again. A step's handler returns the promise. */
export async function postPayment(
  { that }: PopPayPressEvent,
  action: ActionName,
  fields: Fields,
  { onSuccess, showRecord }: Outcome,
) {
  GOD.fn.loading.show();
  const { success, data } = await Http.post(`@${action}`, fields);
  Http.stopAstrict(action);
  if (data.code === null) {
    // The server may have booked all the same, so nothing can be sent again from here.
    PopPay.close();
    // Without a login it is the login screen that comes next.
    if (!GOD.fn.isLogin(false)) return;
    GOD.fn.msg('未收到支付结果，请以订单记录为准', 'warning', 'center', { duration: 3000 });
    showRecord();
    return;
  }
  if (!success) {
    that.clean(true, data.msg);
    if (data.msg) GOD.fn.msg(data.msg, 'error');
    return;
  }
  if (data.msg) GOD.fn.msg(data.msg, 'success');
  onSuccess(data);
}
