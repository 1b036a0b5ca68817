// For requests that must not be carried out twice: a post, an address, a deletion. If the answer is lost, the server may
// have done the work, so the app looks it up. If the work is done, the caller goes on as after a success. If not, the app
// looks once more before it sends the same again.
import { type Shape, read, type Told } from '@/utils/shape';

import { ownedByUser } from '../session/ownership';
import { HookMap } from '../storage/HookMap';
import type { ActionName } from './actionTable';
import { ask, type AskOptions } from './ask';
import type { Fields } from './Http';

type NoRecord = { readonly [name: string]: Shape };

export interface SendOptions<S extends Shape> extends Pick<
  AskOptions,
  'loading' | 'refusal' | 'refused' | 'tellsSuccess'
> {
  /** Shape of the answer's record. After a lost answer the record has the defaults. */
  record?: S;
  /** The request was sent before, maybe by an earlier run of the app: the app looks before it sends it again. */
  isRepeated?: boolean;
}

/** A request without an answer. */
interface Lost {
  sentAt: number;
  /** Keys of the records that existed before the request and look like its result. */
  known: readonly string[];
}

interface Evidence {
  /** Null if the server can't be asked. */
  findKnown(since: number): Promise<readonly string[] | null>;
  /** Whether the server has done the work; null if the server can't be asked. */
  hasArrived(known: readonly string[], since: number): Promise<boolean | null>;
}

const lost = ownedByUser(new HookMap<Lost>());

/** In ms: the same request after this time means a second piece of work. */
const REPEAT_WINDOW = 60 * 60_000;
/** In ms: the phone's clock and the server's differ by less. */
const CLOCK_GAP = 5 * 60_000;

/** Returns null if the work isn't done; the user has been told why. */
async function send<const S extends Shape = NoRecord>(
  action: ActionName,
  fields: Fields,
  { findKnown, hasArrived }: Evidence,
  {
    loading = true,
    tellsSuccess = true,
    record = {} as S,
    isRepeated = false,
    ...options
  }: SendOptions<S>,
): Promise<Told<S> | null> {
  const request = JSON.stringify([action, fields]);
  const wait = loading === false ? null : GOD.fn.loading.wait(loading === true ? '' : loading);
  try {
    const former = lost.get(request);
    const isAgain = former !== undefined && Date.now() - former.sentAt < REPEAT_WINDOW;
    const sentAt = isAgain ? former.sentAt : Date.now();
    const since = sentAt - CLOCK_GAP;
    const known = isAgain ? former.known : await findKnown(since);
    let isDone = known && (isAgain || isRepeated) ? await hasArrived(known, since) : false;
    // Without the known records nothing is sent: after a lost answer, an older record would look like the new one.
    if (known && isDone === false) {
      let isAnswered = true;
      const unanswered = () => {
        isAnswered = false;
      };
      const quiet = { ...options, tellsSuccess, loading: false, failure: null, unanswered };
      const answer = await ask(action, fields, record, quiet);
      if (isAnswered) {
        lost.remove(request);
        return answer ?? null;
      }
      lost.set(request, { sentAt, known });
      isDone = await hasArrived(known, since);
    }
    if (!isDone) {
      GOD.fn.msg('lang.system.netinfo_error', 'warning');
      return null;
    }
    lost.remove(request);
    if (tellsSuccess) GOD.fn.msg('lang.system.done', 'success');
    return read({}, record);
  } finally {
    wait?.end();
  }
}

/** For changes and deletions: `hasArrived` returns whether the server's data is as wanted, or null if it can't be asked. */
export const sendOnce = <const S extends Shape = NoRecord>(
  action: ActionName,
  fields: Fields,
  hasArrived: () => Promise<boolean | null>,
  options: SendOptions<S> = {},
) => send(action, fields, { findKnown: async () => [], hasArrived }, options);

/**
 * For something new, which may equal what exists already. `find` returns the keys of all records that look like it, or null
 * if the server can't be asked; records older than `since`, in ms, can be left out. A record that existed before the
 * request is not its result. `isIt` looks closer at a later one, where the list shows too little.
 */
export const sendNew = <const S extends Shape = NoRecord>(
  action: ActionName,
  fields: Fields,
  find: (since: number) => Promise<readonly string[] | null>,
  { isIt, ...options }: SendOptions<S> & { isIt?(key: string): Promise<boolean | null> } = {},
) => {
  const hasArrived = async (known: readonly string[], since: number) => {
    const found = await find(since);
    if (!found) return null;
    const added = addedTo(known, found);
    if (!isIt) return added.length > 0;
    const answers = await Promise.all(added.map(isIt));
    return answers.includes(true) || (answers.includes(null) ? null : false);
  };
  return send(action, fields, { findKnown: find, hasArrived }, options);
};

/** Keys that are found more often than they were known. */
export function addedTo(known: readonly string[], found: readonly string[]) {
  const rest = [...known];
  return found.filter((key) => {
    const place = rest.indexOf(key);
    if (place >= 0) rest.splice(place, 1);
    return place < 0;
  });
}

/** For what the server turns on or off. Returns whether it has done so, or null if it can't be asked. */
export async function sendToggle(
  action: ActionName,
  fields: Fields,
  hasArrived: () => Promise<boolean | null>,
): Promise<boolean | null> {
  let isRefused = false;
  const refused = () => {
    isRefused = true;
  };
  const options = { loading: false, tellsSuccess: false, refused };
  const answer = await sendOnce(action, fields, hasArrived, options);
  return answer ? true : isRefused ? false : null;
}
