// A step of the payment sheet that sends what it has confirmed, so that one press is one payment.
import type { ActionName } from '@/app/server/actionTable';
import { refusalOf } from '@/app/server/ask';
import { type Answer, type Fields, Http } from '@/app/server/Http';
import { type NotedPayment, whileNoted } from '@/app/session/paymentNotes';

import { showUnanswered } from './outcome';
import { PopPay, type PopPayPressEvent, type PopPayStep } from './PopPay';

export interface ActionStep extends Pick<PopPayStep, 'type' | 'items' | 'machine'> {
  action: ActionName;
  /** The payment password joins them by itself. A function is for steps that ask for something else, or for nothing. */
  fields: Fields | ((event: PopPayPressEvent) => Fields);
  /** The sheet has closed: shows what the server knows of it, after a success and when no answer has come. */
  showRecord(answer: Answer): void;
  /** Says that none has come, until the user has read it. */
  unanswered: string;
  /**
   * Only for a step that moves money: the page with its records. If the app ends before the answer, the next start reports
   * the payment and opens this page.
   */
  record?: NotedPayment['record'];
  /** For a success that leads elsewhere. */
  onDone?(answer: Answer): void;
  /** For what else there is to do than to tell it. */
  onRefusal?(): void;
  /** True for a success that the sheet's next step follows. */
  goesOn?(answer: Answer): boolean;
  /** False where a success is not the end yet, and must not read like one. */
  tellsSuccess?: boolean;
  /** The check's page may go on where it stands after a refusal, if the answer says so. */
  canContinue?: boolean;
}

export const actionStep = (step: ActionStep): PopPayStep => ({
  type: step.type,
  items: step.items,
  machine: step.machine,
  onPress: (event) => send(event, step),
});

/** A refusal is told in the sheet, where the user can try again. */
async function send(event: PopPayPressEvent, step: ActionStep) {
  const { action, fields, unanswered, record, showRecord, onDone = showRecord } = step;
  const { that, value, token } = event;
  const own = typeof fields === 'function' ? fields(event) : { ...fields, trade_password: value };
  const wait = GOD.fn.loading.wait();
  const options = { tellsFailure: false };
  const post = () => Http.post(`@${action}`, { ...own, ...token }, null, options);
  const { success, data } = await (record ? whileNoted({ unanswered, record }, post) : post());
  Http.release(action);
  wait.end();
  if (data.code === null) {
    // The server may have carried it out all the same, so nothing can be sent again from here.
    PopPay.close();
    // Without a login it is the login screen that comes next.
    if (!GOD.fn.isLogin(false)) return;
    showUnanswered(unanswered);
    showRecord(data);
    return;
  }
  if (!success) {
    const refusal = refusalOf(data);
    that.clean(true, step.canContinue ? { ...data, msg: refusal } : refusal);
    GOD.fn.msg(refusal, 'error');
    step.onRefusal?.();
    return;
  }
  if (step.tellsSuccess !== false) GOD.fn.msg(data.msg, 'success');
  if (step.goesOn?.(data)) {
    that.step(true);
    // Who comes back confirms it anew: any key would send a code that still stands there.
    that.clean(event.step);
    return;
  }
  PopPay.close();
  onDone(data);
}
