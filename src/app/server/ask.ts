// The one form of a question to the server: the user sees that it is under way, the answer is read by its shape, and a
// refusal is told. What moves money goes by `postPayment` instead.
import { type Shape, read, type Told } from '@/utils/shape';

import type { MessageType } from '../fn';
import type { ActionName } from './actionTable';
import { type Answer, type Fields, Http } from './Http';

export interface AskOptions {
  /** Who asks. When it asks the same action anew, the earlier answer is dropped. */
  owner?: object;
  /** False leaves the screen free meanwhile; a text stands on the loading layer. */
  loading?: boolean | string;
  /** Look of the message that tells a refusal; null tells none. */
  refusal?: MessageType | null;
  /** Also tells what the server says of a success. */
  tellsSuccess?: boolean;
  /** No answer came, so the server may have done it or not: the way to find out, for what must not be done twice. */
  unanswered?(): void;
}

/** How often each owner has asked an action. */
const asked = new WeakMap<object, Map<ActionName, number>>();

function countQuestion(owner: object, action: ActionName) {
  const counts = asked.get(owner) ?? new Map<ActionName, number>();
  const count = (counts.get(action) ?? 0) + 1;
  asked.set(owner, counts.set(action, count));
  return () => counts.get(action) === count;
}

/** Null when there is nothing to go on with: the user knows why, or a newer question is under way. */
export async function ask<const S extends Shape = { readonly [name: string]: Shape }>(
  action: ActionName,
  fields: Fields = {},
  record: S = {} as S,
  { owner, loading = true, refusal = 'error', tellsSuccess = false, unanswered }: AskOptions = {},
): Promise<Told<S> | null> {
  const isLatest = owner && countQuestion(owner, action);
  const wait = loading === false ? null : GOD.fn.loading.wait(loading === true ? '' : loading);
  const { success, data } = await Http.post(`@${action}`, fields);
  Http.release(action);
  wait?.end();
  if (isLatest?.() === false) return null;
  if (success) {
    if (tellsSuccess) GOD.fn.msg(data.msg, 'success');
    return readRecord(data, record);
  }
  // A request without an answer has told the user itself.
  if (data.code === null) unanswered?.();
  else if (refusal !== null) GOD.fn.msg(refusalOf(data), refusal);
  return null;
}

/** Most actions answer with a list that holds their one record, some with the record itself. */
export function readRecord<const S extends Shape>({ data }: Answer, record: S) {
  const isWrapped = Array.isArray(data) && !Array.isArray(record);
  return read(isWrapped ? data.find(Boolean) : data, record);
}

export const refusalOf = ({ msg }: Answer) => msg || GOD.fn.lang('system.service_error');
