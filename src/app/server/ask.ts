// The one form of a question to the server: the user sees that it is under way, the answer is read by its shape, and a
// refusal is told. What moves money goes by `actionStep` instead, and what must not be there twice by `sendOnce`.
import { whenNewestEnds } from '@/utils/serial';
import { type Shape, read, type Told } from '@/utils/shape';

import type { MessageLook } from '../fn';
import type { ActionName } from './actionTable';
import { type Answer, type Fields, Http } from './Http';

export interface AskOptions {
  /**
   * The page that loads what it shows. The user can leave it meanwhile, `FirstLoad` tells when nothing has come yet, and
   * when it asks the same action anew, the earlier answer is dropped.
   */
  owner?: object;
  /**
   * Whether the loading layer stands meanwhile; a text tells what for. A page that only loads shows it until its first
   * answer has come, everybody else always.
   */
  loading?: boolean | string;
  /** The page is being changed as well, not only loaded: the user has to wait. */
  isChange?: boolean;
  /** Look of the message that tells a refusal; null tells nothing, of a missing answer neither. */
  refusal?: MessageLook | null;
  /** Also tells what the server says of a success. */
  tellsSuccess?: boolean;
  /** Told when no answer came; null leaves the word to `unanswered`. */
  failure?: string | null;
  /** No answer came, so the server may have done it or not: the way to show what holds now. */
  unanswered?(): void;
  /** The server says no, and so it will: the way to leave a page that can't be shown. */
  refused?(): void;
}

/** A request that the user doesn't notice: no spinner, no message. */
export const SILENT = { loading: false, refusal: null } as const satisfies AskOptions;

/** What a page has asked of an action. */
interface Asked {
  /** The newest question. */
  latest: Promise<unknown> | null;
  /** Takes away the loading layer of that question. */
  endWait?(): void;
  isAnswered: boolean;
}

const asked = new WeakMap<object, Map<ActionName, Asked>>();

function askedBy(owner: object, action: ActionName): Asked {
  const actions = asked.get(owner) ?? new Map<ActionName, Asked>();
  const known = actions.get(action) ?? { latest: null, isAnswered: false };
  asked.set(owner, actions.set(action, known));
  return known;
}

/** Null: there is nothing to go on with, and the user knows why. Undefined: the page has asked anew meanwhile. */
export async function ask<const S extends Shape = { readonly [name: string]: Shape }>(
  action: ActionName,
  fields: Fields = {},
  record: S = {} as S,
  options: AskOptions = {},
): Promise<Told<S> | null | undefined> {
  const page = options.owner && askedBy(options.owner, action);
  const frontPage = GOD.fn.frontPage();
  const question = post(action, fields, options, page);
  if (page) page.latest = question;
  const { success, data } = await question;
  if (page && page.latest !== question) {
    // Whoever waits for this one waits for the page.
    await whenNewestEnds(() => page.latest);
    return undefined;
  }

  if (success) {
    if (page) page.isAnswered = true;
    if (options.tellsSuccess) GOD.fn.msg(data.msg, 'success');
    return readRecord(data, record);
  }
  // Who has left a page while it loaded hears no more of it.
  const isLeft = page && !options.isChange && GOD.fn.frontPage() !== frontPage;
  if (!isLeft) tellFailure(data, options, page);
  if (data.code === null) options.unanswered?.();
  else options.refused?.();
  return null;
}

/** The request, and the sign that it is under way: a page has one for its newest question only. */
async function post(action: ActionName, fields: Fields, options: AskOptions, page?: Asked) {
  const { isChange = false, loading = isChange || !page?.isAnswered } = options;
  const isLeavable = page !== undefined && !isChange;
  const text = typeof loading === 'string' ? loading : '';
  const startWait = isLeavable ? GOD.fn.loading.waitForPage : () => GOD.fn.loading.wait(text);
  const wait = loading === false ? null : startWait();
  if (page) {
    page.endWait?.();
    page.endWait = isLeavable ? wait?.end : undefined;
  }
  const request = { tellsFailure: wordForFailure(options, page) === undefined };
  const result = await Http.post(`@${action}`, fields, null, request);
  Http.release(action);
  wait?.end();
  return result;
}

function tellFailure(answer: Answer, options: AskOptions, page?: Asked) {
  const { refusal = 'error', refused } = options;
  if (answer.code === null) {
    const failure = wordForFailure(options, page);
    if (failure) GOD.fn.msg(failure, 'warning');
    return;
  }
  // Without a reason there is no more to tell than the page itself says while nothing has come yet.
  const isToldByPage = !answer.msg && page?.isAnswered === false && !refused;
  if (refusal !== null && !isToldByPage) GOD.fn.msg(refusalOf(answer), refusal);
}

/** Undefined: the common one. */
function wordForFailure({ failure, refusal }: AskOptions, page?: Asked) {
  if (failure !== undefined) return failure;
  if (refusal === null) return null;
  if (!page) return undefined;
  return page.isAnswered ? 'lang.system.list_fail' : null;
}

/** Most actions answer with a list that holds their one record, some with the record itself. */
export function readRecord<const S extends Shape>({ data }: Answer, record: S) {
  const isWrapped = Array.isArray(data) && !Array.isArray(record);
  return read(isWrapped ? data.find(Boolean) : data, record);
}

export const refusalOf = ({ msg }: Answer) => msg || GOD.fn.lang('system.service_error');
