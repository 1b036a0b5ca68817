// For what must not be done twice: a post, an address, a deletion. Without an answer the server may have done it all the
// same, so it is looked for. What has arrived goes on as after a success; before the rest is sent again, it is looked for
// once more.
import { type PageShape, read, rowsOf, type Shape, type Told } from '@/utils/shape';

import { ownedByUser } from '../session/ownership';
import { HookMap } from '../storage/HookMap';
import type { ActionName } from './actionTable';
import { ask, type AskOptions } from './ask';
import type { Fields } from './Http';

export interface SendOptions extends Pick<
  AskOptions,
  'loading' | 'refusal' | 'refused' | 'tellsSuccess'
> {
  /**
   * Whether the server has it; null when that can't be told either. What has a time before `since`, in ms, was there
   * before: people say the same on many days.
   */
  hasArrived(since: number): Promise<boolean | null>;
}

/** When each thing was first sent to which no answer has come yet. */
const lost = ownedByUser(new HookMap<number>());

/** In ms: who sends the same later than this means another one. */
const PATIENCE = 60 * 60_000;
/** In ms: the phone's clock and the server's differ by less. */
const CLOCK_GAP = 5 * 60_000;
/** No more rows than these come at once. */
const MOST_ROWS = 300;

/** Null: it isn't done, and the user knows why. */
export async function sendOnce<const S extends Shape = { readonly [name: string]: Shape }>(
  action: ActionName,
  fields: Fields,
  record: S = {} as S,
  { hasArrived, loading = true, ...options }: SendOptions,
): Promise<Told<S> | null> {
  const thing = JSON.stringify([action, fields]);
  const wait = loading === false ? null : GOD.fn.loading.wait(loading === true ? '' : loading);
  try {
    const lostAt = lost.get(thing) ?? -Infinity;
    const isAgain = Date.now() - lostAt < PATIENCE;
    const sentAt = isAgain ? lostAt : Date.now();
    const look = () => hasArrived(sentAt - CLOCK_GAP);
    let isThere = isAgain ? await look() : false;
    if (isThere === false) {
      let isAnswered = true;
      const unanswered = () => {
        isAnswered = false;
      };
      const told = { ...options, loading: false, failure: null, unanswered };
      const answer = await ask(action, fields, record, told);
      if (isAnswered) {
        lost.remove(thing);
        return answer ?? null;
      }
      lost.set(thing, sentAt);
      isThere = await look();
    }
    if (!isThere) {
      GOD.fn.msg('lang.system.netinfo_error', 'warning');
      return null;
    }
    lost.remove(thing);
    if (options.tellsSuccess) GOD.fn.msg('lang.system.done', 'success');
    return read({}, record);
  } finally {
    wait?.end();
  }
}

/** For what the server turns on or off: whether it has done so, null when that can't be told. */
export async function sendToggle(
  action: ActionName,
  fields: Fields,
  hasArrived: SendOptions['hasArrived'],
): Promise<boolean | null> {
  let isRefused = false;
  const refused = () => {
    isRefused = true;
  };
  const answer = await sendOnce(action, fields, {}, { loading: false, hasArrived, refused });
  return answer ? true : isRefused ? false : null;
}

/** Whether a list has such a row; null when it doesn't come. */
export async function isListed<const Row extends Shape>(
  action: ActionName,
  fields: Fields,
  page: PageShape<Row>,
  isIt: (row: Told<Row>) => boolean,
): Promise<boolean | null> {
  const quiet = { loading: false, refusal: null };
  const told = await ask(action, { nowpage: 1, pagesize: MOST_ROWS, ...fields }, page, quiet);
  return told ? rowsOf<Row>(told).some(isIt) : null;
}

/** Whether something has been deleted, by whether it is still there. */
export async function isGone(isThere: Promise<boolean | null>) {
  const answer = await isThere;
  return answer === null ? null : !answer;
}
