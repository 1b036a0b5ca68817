// Each payment is noted on the device until its answer arrives. If the app ends before, the next start reports the payment:
// the money may have moved, and the user would pay again.
import { appState } from '@/platform/system/appState';
import { forgive } from '@/platform/system/faults';
import { announceRun, runId, whenRunEnds } from '@/platform/system/run';
import { tradeNo } from '@/utils/id';
import { asItCame, read, type Told } from '@/utils/shape';

import type { Target } from '../routes';
import { Db } from '../storage/Db';
import { withinLogin } from './ownership';

export interface NotedPayment {
  /** Says that there is no answer, and where to look for the outcome. Begins with "未收到". */
  unanswered: string;
  /** The page with the server's records of such payments. */
  record: Target;
}

const note = { user: '', run: '', unanswered: '', route: '', params: asItCame } as const;

export type PaymentNote = Told<typeof note>;

/** Each payment has a key to itself: two tabs may pay at the same time. */
const KEY = 'payment_';

export async function whileNoted<Answer>(
  { unanswered, record: [route, params] }: NotedPayment,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const key = KEY + tradeNo();
  const user = GOD.userinfo.username;
  await withinLogin(announceRun());
  const written = Db.set(key, {
    user,
    run: runId,
    unanswered,
    route,
    params,
  } satisfies PaymentNote);
  // Without a note the payment is still made.
  await withinLogin(written).catch(forgive(KEY));
  return send().finally(() => void Db.rm(key).catch(forgive(KEY)));
}

/**
 * Passes on the user's payments that were under way when their run of the app ended. Until `report` settles, the next start
 * passes them on again.
 */
export async function reportLostPayments(report: (payment: PaymentNote) => Promise<unknown>) {
  const keys = Object.keys((await Db.tag('')) ?? {}).filter((key) => key.startsWith(KEY));
  await Promise.all(keys.map((key) => reportIfLost(key, report).catch(forgive(KEY))));
}

async function reportIfLost(key: string, report: (payment: PaymentNote) => Promise<unknown>) {
  const { run } = await readNote(key);
  await withinLogin(whenRunEnds(run));
  // A tab that the user does not see leaves the report to the one in front.
  await withinLogin(whenInFront());
  const payment = await readNote(key);
  if (!payment.route || payment.user !== GOD.userinfo.username) return;
  await report(payment);
  await Db.rm(key);
}

const readNote = async (key: string) => read(await Db.getSound(key), note);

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
