// Sends what a step of the payment sheet has confirmed, so that one press is one payment.
import type { ActionName } from '@/app/server/actionTable';
import { refusalOf } from '@/app/server/ask';
import { type Answer, type Fields, Http } from '@/app/server/Http';

import { tellUnanswered } from './outcome';
import { PopPay, type PopPayPressEvent } from './PopPay';

interface Outcome {
  onSuccess(answer: Answer): void;
  /** For what else there is to do than to tell it. */
  onRefusal?(): void;
  /** No answer came, and the sheet has closed. Shows what the server knows of it… */
  showRecord(): void;
  /** …and says so, until the user has read it. */
  unanswered: string;
  /** False where a success is not the end yet, and must not read like one. */
  tellsSuccess?: boolean;
  /** The check's page may go on where it stands after a refusal, if the answer says so. */
  canContinue?: boolean;
}

/** A refusal is told in the sheet, where the user can try again. */
export async function postPayment(
  { that }: PopPayPressEvent,
  action: ActionName,
  fields: Fields,
  { onSuccess, onRefusal, showRecord, unanswered, tellsSuccess = true, canContinue }: Outcome,
) {
  const wait = GOD.fn.loading.wait();
  const payment = Http.post(`@${action}`, fields, null, { tellsFailure: false });
  const { success, data } = await that.during(payment);
  Http.release(action);
  wait.end();
  if (data.code === null) {
    // The server may have booked all the same, so nothing can be sent again from here.
    PopPay.close();
    // Without a login it is the login screen that comes next.
    if (!GOD.fn.isLogin(false)) return;
    tellUnanswered(unanswered);
    showRecord();
    return;
  }
  if (!success) {
    const refusal = refusalOf(data);
    that.clean(true, canContinue ? { ...data, msg: refusal } : refusal);
    GOD.fn.msg(refusal, 'error');
    onRefusal?.();
    return;
  }
  if (tellsSuccess) GOD.fn.msg(data.msg, 'success');
  onSuccess(data);
}
