// Posts an action behind the human-verification check.
import type { ActionName } from '@/app/server/actionTable';
import { readRecord, refusalOf } from '@/app/server/ask';
import { type Fields, Http } from '@/app/server/Http';
import type { Shape, Told } from '@/utils/shape';

import { Machine } from './Machine';

interface Options {
  /** The check's page may go on where it stands after a refusal, if the answer says so. */
  canContinue?: boolean;
  /** No answer came, so the server may have done it or not: the way to find out. */
  unanswered?(): void;
}

/** A refusal is told and lets the user try again in the check; `onSuccess` runs once the check has closed. */
export function postChecked<const S extends Shape>(
  action: ActionName,
  fields: Fields,
  record: S,
  onSuccess: (answer: Told<S>, msg: string | null) => void,
  { canContinue = false, unanswered }: Options = {},
) {
  return Machine.open(async (check) => {
    const { success, data } = await Http.post(`@${action}`, { ...fields, ...check });
    Http.release(action);
    if (data.code === null) {
      // The server may have taken the pass all the same.
      Machine.reset();
      unanswered?.();
      return;
    }
    if (!success) {
      const text = refusalOf(data);
      Machine.reset(canContinue ? { ...data, msg: text } : text);
      GOD.fn.msg(text, 'error');
      return;
    }
    Machine.close();
    onSuccess(readRecord(data, record), data.msg);
  });
}
