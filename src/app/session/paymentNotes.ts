// Each payment is noted on the device until the user knows its result. If the app or the login ends first, the next start
// or sign-in reports the payment: the user may have paid already, and must not pay again.
import { appState } from '@/platform/system/appState';
import { forgive } from '@/platform/system/faults';
import { announceRun, runId, whenRunEnds } from '@/platform/system/run';
import { tradeNo } from '@/utils/tradeNo';
import { asItCame, read, type Told } from '@/utils/shape';

import type { Target } from '../routes';
import type { ActionName } from '../server/actionTable';
import { type Fields, Http } from '../server/Http';
import { Db } from '../storage/Db';
import { HookSet } from '../storage/HookSet';
import { findPaymentKeys, PAYMENT_KEY } from '../storage/unfinished';
import { ownedByUser, withinLogin } from './ownership';

export interface NotedPayment {
  /** Message that no answer has arrived, and where the user finds the result. Begins with "未收到". */
  unanswered: string;
  /** The page with the server's records of such payments. */
  record: Target;
}

const note = { user: '', run: '', unanswered: '', route: '', params: asItCame } as const;

export type PaymentNote = Told<typeof note>;

/** Keys of the notes whose payment this login is waiting for or reporting. */
const open = ownedByUser(new HookSet<string>());

/**
 * Sends a payment. Without an answer, the caller shows `unanswered` and calls `forget` when the user has confirmed the
 * message.
 */
export async function sendNoted(
  action: ActionName,
  fields: Fields,
  { unanswered, record: [route, params] }: NotedPayment,
) {
  const key = PAYMENT_KEY + tradeNo();
  const user = GOD.userinfo.username;
  const forget = async () => {
    await Db.rm(key).catch(forgive('payment note'));
    open.remove(key);
  };
  open.add(key);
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
  const options = { showsFailure: false, signedOut: forget };
  const { success, data } = await Http.post(`@${action}`, fields, null, options);
  if (data.code !== null) void forget();
  return { success, data, forget };
}

/**
 * Calls `report` for each of the user's payments whose result was still unknown when the app or the login ended. A note
 * is deleted after its report, so a report that was cut off is repeated.
 */
export async function reportLostPayments(report: (payment: PaymentNote) => Promise<unknown>) {
  const keys = (await withinLogin(findPaymentKeys())).filter((key) => !open.has(key));
  await Promise.all(
    keys.map(async (key) => {
      open.add(key);
      await reportIfLost(key, report).catch(forgive('payment note'));
      open.remove(key);
    }),
  );
}

async function reportIfLost(key: string, report: (payment: PaymentNote) => Promise<unknown>) {
  const { run } = await withinLogin(readNote(key));
  // Another tab may still wait for the answer.
  if (run !== runId) await withinLogin(whenRunEnds(run));
  // A hidden tab waits, so that the visible one reports the payment.
  await withinLogin(whenInFront());
  const payment = await withinLogin(readNote(key));
  if (payment.route && payment.user === GOD.userinfo.username) await report(payment);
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
