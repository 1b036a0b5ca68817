// Each payment is noted on the device until its answer arrives. If the app ends first, the next start reports the
// payment: the user may have paid already, and must not pay again.
import { appState } from '@/platform/system/appState';
import { forgive } from '@/platform/system/faults';
import { announceRun, runId, whenRunEnds } from '@/platform/system/run';
import { tradeNo } from '@/utils/tradeNo';
import { asItCame, read, type Told } from '@/utils/shape';

import type { Target } from '../routes';
import { Db } from '../storage/Db';
import { findPaymentKeys, PAYMENT_KEY } from '../storage/paymentKeys';
import { withinLogin } from './ownership';

export interface NotedPayment {
  /** Message that no answer has arrived, and where the user finds the result. Begins with "未收到". */
  unanswered: string;
  /** The page with the server's records of such payments. */
  record: Target;
}

const note = { user: '', run: '', unanswered: '', route: '', params: asItCame } as const;

export type PaymentNote = Told<typeof note>;

export async function whileNoted<Answer>(
  { unanswered, record: [route, params] }: NotedPayment,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const key = PAYMENT_KEY + tradeNo();
  const user = GOD.userinfo.username;
  await withinLogin(announceRun());
  const written = Db.set(key, {
    user,
    run: runId,
    unanswered,
    route,
    params,
  } satisfies PaymentNote);
  // If the note can't be stored, the payment is sent nevertheless.
  await withinLogin(written).catch(forgive('payment note'));
  return send().finally(() => void Db.rm(key).catch(forgive('payment note')));
}

/**
 * Calls `report` for each of the user's payments that was waiting for its answer when the app ended. A note is deleted
 * after its report, so the next start repeats a report that was cut off.
 */
export async function reportLostPayments(report: (payment: PaymentNote) => Promise<unknown>) {
  const keys = await findPaymentKeys();
  await Promise.all(keys.map((key) => reportIfLost(key, report).catch(forgive('payment note'))));
}

async function reportIfLost(key: string, report: (payment: PaymentNote) => Promise<unknown>) {
  const { run } = await readNote(key);
  await withinLogin(whenRunEnds(run));
  // A hidden tab waits, so that the visible one reports the payment.
  await withinLogin(whenInFront());
  const payment = await readNote(key);
  if (!payment.route || payment.user !== GOD.userinfo.username) return;
  await report(payment);
  await Db.rm(key);
}

const readNote = async (key: string) => read(await Db.getUsable(key), note);

const whenInFront = () =>
  new Promise<void>((resolve) => {
    if (appState.current() === 'active') {
      resolve();
      return;
    }
    const unsubscribe = appState.onChange((state) => {
      if (state !== 'active') return;
      unsubscribe();
      resolve();
    });
  });
