// Sends a request to the server: shows the loading layer, reads the answer by its shape and reports a failure. Payments
// use `actionStep` instead, and requests that must not be carried out twice use `sendOnce`.
import { whenNewestEnds } from '@/utils/serial';
import { type Shape, read, type Told } from '@/utils/shape';

import type { MessageLook } from '../fn';
import type { ActionName } from './actionTable';
import { type Answer, type Fields, Http } from './Http';

export interface AskOptions {
  /**
   * The page that loads its data. The user can leave the page before the answer arrives. If the first load fails, the
   * page's `FirstLoad` shows it. A newer request of the page for the same action replaces this request.
   */
  owner?: object;
  /**
   * Whether the loading layer is shown, or the text on it. By default it is shown, but for a page only until its first
   * answer.
   */
  loading?: boolean | string;
  /** The request also changes data, so the user has to wait for it. */
  isChange?: boolean;
  /** Type of the message after a refusal. Null: no message, neither after a refusal nor without an answer. */
  refusal?: MessageLook | null;
  /** Also shows the server's message after a success. */
  showsSuccess?: boolean;
  /** Message if there is no answer. Null: `unanswered` shows one. */
  failure?: string | null;
  /** Called when there is no answer. The server may have done the work, so the caller shows the current state. */
  unanswered?(): void;
  /** Called after a refusal, to leave a page that can't be shown. */
  refused?(): void;
}

/** A request that the user doesn't notice: no spinner, no message. */
export const SILENT = { loading: false, refusal: null } as const satisfies AskOptions;

/** A page's requests for one action. */
interface PageRequests {
  latest: Promise<unknown> | null;
  /** Hides the loading layer of the latest request. */
  endWait?(): void;
  isAnswered: boolean;
}

const allRequests = new WeakMap<object, Map<ActionName, PageRequests>>();

function requestsOf(owner: object, action: ActionName): PageRequests {
  const actions = allRequests.get(owner) ?? new Map<ActionName, PageRequests>();
  const known = actions.get(action) ?? { latest: null, isAnswered: false };
  allRequests.set(owner, actions.set(action, known));
  return known;
}

/** Returns null after a failure, and undefined if a newer request of the page has replaced this one. */
export async function ask<const S extends Shape = { readonly [name: string]: Shape }>(
  action: ActionName,
  fields: Fields = {},
  record: S = {} as S,
  options: AskOptions = {},
): Promise<Told<S> | null | undefined> {
  const page = options.owner && requestsOf(options.owner, action);
  const frontPage = GOD.fn.frontPage();
  const request = post(action, fields, options, page);
  if (page) page.latest = request;
  const { success, data } = await request;
  if (page && page.latest !== request) {
    // The caller waits for the page's data, which only the newer request will return.
    await whenNewestEnds(() => page.latest);
    return undefined;
  }

  if (success) {
    if (page) page.isAnswered = true;
    if (options.showsSuccess) GOD.fn.msg(data.msg, 'success');
    return readRecord(data, record);
  }
  // No error message once the user has left the page.
  const isLeft = page && !options.isChange && GOD.fn.frontPage() !== frontPage;
  if (!isLeft) showFailure(data, options, page);
  if (data.code === null) options.unanswered?.();
  else options.refused?.();
  return null;
}

/** Like `ask`, but also returns whether there was an answer: without one, the server may have done the work. */
export async function attempt<const S extends Shape>(
  action: ActionName,
  fields: Fields,
  record: S,
  options: Omit<AskOptions, 'unanswered'>,
) {
  let isAnswered = true;
  const unanswered = () => {
    isAnswered = false;
  };
  const answer = await ask(action, fields, record, { ...options, unanswered });
  return { answer, isAnswered };
}

/** Sends the request and shows the loading layer. A page has only one layer, that of its latest request. */
async function post(action: ActionName, fields: Fields, options: AskOptions, page?: PageRequests) {
  const { isChange = false, loading = isChange || !page?.isAnswered } = options;
  const isLeavable = page !== undefined && !isChange;
  const text = typeof loading === 'string' ? loading : '';
  const startWait = isLeavable ? GOD.fn.loading.waitForPage : () => GOD.fn.loading.wait(text);
  const wait = loading === false ? null : startWait();
  if (page) {
    page.endWait?.();
    page.endWait = isLeavable ? wait?.end : undefined;
  }
  const request = { showsFailure: failureText(options, page) === undefined };
  const result = await Http.post(`@${action}`, fields, null, request);
  Http.release(action);
  wait?.end();
  return result;
}

function showFailure(answer: Answer, options: AskOptions, page?: PageRequests) {
  const { refusal = 'error', refused } = options;
  if (answer.code === null) {
    const failure = failureText(options, page);
    if (failure) GOD.fn.msg(failure, 'warning');
    return;
  }
  // If the server gives no reason, the page's `FirstLoad` already shows the failure.
  const isShownByPage = !answer.msg && page?.isAnswered === false && !refused;
  if (refusal !== null && !isShownByPage) GOD.fn.msg(refusalOf(answer), refusal);
}

/** The message for a missing answer. Null: none; undefined: the usual one. */
function failureText({ failure, refusal }: AskOptions, page?: PageRequests) {
  if (failure !== undefined) return failure;
  if (refusal === null) return null;
  if (!page) return undefined;
  return page.isAnswered ? 'lang.system.list_fail' : null;
}

/** Reads the record of an answer. Most actions return it in a list, some directly. */
export function readRecord<const S extends Shape>({ data }: Answer, record: S) {
  const isWrapped = Array.isArray(data) && !Array.isArray(record);
  return read(isWrapped ? data.find(Boolean) : data, record);
}

export const refusalOf = ({ msg }: Answer) => msg || GOD.fn.lang('system.service_error');
