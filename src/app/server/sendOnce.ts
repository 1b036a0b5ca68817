// For requests that must not be carried out twice, such as a new post or a deletion. If the answer is lost, the app
// checks whether the server has done the work. If so, the request counts as a success. If not, the app checks again
// before it repeats the request.
import { type Shape, read, type Told } from '@/utils/shape';

import { ownedByUser, withinLogin } from '../session/ownership';
import { HookMap } from '../storage/HookMap';
import type { ActionName } from './actionTable';
import { type AskOptions, attempt } from './ask';
import type { Fields } from './Http';

type NoRecord = { readonly [name: string]: Shape };

export interface SendOptions<S extends Shape> extends Pick<
  AskOptions,
  'loading' | 'refusal' | 'refused' | 'showsSuccess' | 'unanswered'
> {
  /** Shape of the answer's record. After a lost answer the record has the defaults. */
  record?: S;
}

/** A request without an answer. */
interface Lost {
  sentAt: number;
  /** Keys of the records that existed before the request and look like its result. */
  known: readonly string[];
  /** The app could not check the result, and has asked the user to look: the next press sends again. */
  hasToLook?: boolean;
}

interface Evidence {
  /** New records are also sent while the server can't list them. A change could undo itself. */
  isNew: boolean;
  /** Null if the existing records can't be read. */
  findKnown(since: number): Promise<readonly string[] | null>;
  /** Whether the server has done the work; null if the server can't be asked. */
  hasArrived(known: readonly string[], since: number): Promise<boolean | null>;
}

const lost = ownedByUser(new HookMap<Lost>());

const UNKNOWN = '未收到结果，请先查看是否已成功，再重新提交';

/** In ms. After this time an equal request is new work, not a repetition. */
const REPEAT_WINDOW = 60 * 60_000;
/** In ms. A new record is sent even if the list of the existing records takes longer. */
const LIST_TIME_LIMIT = 5000;
/** In ms. The greatest expected difference between the phone's clock and the server's. */
const CLOCK_GAP = 5 * 60_000;

/** Returns null if the work is not done, after a message to the user. */
async function send<const S extends Shape = NoRecord>(
  action: ActionName,
  fields: Fields,
  { isNew, findKnown, hasArrived }: Evidence,
  { loading = true, showsSuccess = true, record = {} as S, ...options }: SendOptions<S>,
): Promise<Told<S> | null> {
  const request = JSON.stringify([action, fields]);
  const wait = loading === false ? null : GOD.fn.loading.wait(loading === true ? '' : loading);
  const askToLook = () => {
    GOD.fn.msg(UNKNOWN, 'warning', 'center', { duration: 5000 });
    options.unanswered?.();
    return null;
  };
  try {
    const last = lost.get(request);
    const former = last && Date.now() - last.sentAt < REPEAT_WINDOW ? last : null;
    const sentAt = former?.sentAt ?? Date.now();
    const since = sentAt - CLOCK_GAP;
    let known = former ? former.known : await findKnown(since);
    let isDone = former ? await hasArrived(former.known, since) : false;
    if (former && isNew && isDone === null) {
      if (!former.hasToLook) {
        lost.set(request, { ...former, hasToLook: true });
        return askToLook();
      }
      isDone = false;
    }
    if (isDone === false) {
      const quiet = { ...options, showsSuccess, loading: false, failure: null };
      const { answer, isAnswered } = await attempt(action, fields, record, quiet);
      if (isAnswered) {
        lost.remove(request);
        return answer ?? null;
      }
      if (!known) {
        known = await findKnown(since);
        // An equal record may be the new one or an older one, so the user has to look.
        if (known?.length !== 0) return askToLook();
      }
      lost.set(request, { sentAt, known });
      isDone = await hasArrived(known, since);
    }
    if (!isDone) {
      GOD.fn.msg('lang.system.netinfo_error', 'warning');
      return null;
    }
    lost.remove(request);
    if (showsSuccess) GOD.fn.msg('lang.system.done', 'success');
    return read({}, record);
  } finally {
    wait?.end();
  }
}

/**
 * For changes and deletions. `hasArrived` returns whether the server's data is as wanted, or null if the server can't
 * be asked.
 */
export const sendOnce = <const S extends Shape = NoRecord>(
  action: ActionName,
  fields: Fields,
  hasArrived: () => Promise<boolean | null>,
  options: SendOptions<S> = {},
) => send(action, fields, { isNew: false, findKnown: async () => [], hasArrived }, options);

/**
 * For new records, which may equal existing ones: a record that existed before the request never counts as its result.
 * `find` returns the keys of all records that look like the new one, but may leave out those older than `since`, in ms.
 * `find` returns null if the records can't be read. Use `isIt` if the list does not show enough to recognise the new
 * record: `isIt` checks one record in detail.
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
  return send(
    action,
    fields,
    { isNew: true, findKnown: (since) => readKnown(find(since)), hasArrived },
    options,
  );
};

/** Returns null if the records that existed before a request can't be read in a short time. */
export const readKnown = (found: Promise<readonly string[] | null>) =>
  Promise.race([
    found,
    withinLogin(new Promise<null>((resolve) => setTimeout(resolve, LIST_TIME_LIMIT, null))),
  ]);

/** Returns the keys that `found` contains and `known` does not. */
export const addedTo = (known: readonly string[], found: readonly string[]) =>
  found.filter((key) => !known.includes(key));

/** For requests that turn something on or off. Returns whether the server has done so, or null if that is unknown. */
export async function sendToggle(
  action: ActionName,
  fields: Fields,
  hasArrived: () => Promise<boolean | null>,
): Promise<boolean | null> {
  let isRefused = false;
  const refused = () => {
    isRefused = true;
  };
  const options = { loading: false, showsSuccess: false, refused };
  const answer = await sendOnce(action, fields, hasArrived, options);
  return answer ? true : isRefused ? false : null;
}
