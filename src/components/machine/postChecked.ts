// Posts an action behind the human-verification check.
import type { ActionName } from '@/app/server/actionTable';
import { readRecord, refusalOf } from '@/app/server/ask';
import { type Fields, Http } from '@/app/server/Http';
import { read, type Shape, type Told } from '@/utils/shape';

import { Machine } from './Machine';

interface Options {
  /** The check's page may go on where it stands after a refusal, if the answer says so. */
  canContinue?: boolean;
  /** Whether the server has done it though its answer was lost; null when that can't be told. */
  hasArrived?(): Promise<boolean | null>;
}

/** A refusal is told and lets the user try again in the check; `onSuccess` runs once the check has closed. */
export function postChecked<const S extends Shape>(
  action: ActionName,
  fields: Fields,
  record: S,
  onSuccess: (answer: Told<S>, msg: string | null) => void,
  { canContinue = false, hasArrived }: Options = {},
) {
  return Machine.open(async (check) => {
    const told = { tellsFailure: !hasArrived };
    const { success, data } = await Http.post(`@${action}`, { ...fields, ...check }, null, told);
    Http.release(action);
    if (data.code === null) {
      if (await hasArrived?.()) {
        Machine.close();
        onSuccess(read({}, record), 'lang.system.done');
        return;
      }
      // The server may have taken the pass all the same.
      Machine.reset();
      if (hasArrived) GOD.fn.msg('lang.system.netinfo_error', 'warning');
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
