// Sends an action after the human-verification check.
import type { ActionName } from '@/app/server/actionTable';
import { readRecord, refusalOf } from '@/app/server/ask';
import { type Fields, Http } from '@/app/server/Http';
import { read, type Shape, type Told } from '@/utils/shape';

import { Machine } from './Machine';

interface Options {
  /** After a refusal the check may continue instead of restarting, if the answer allows it. */
  canContinue?: boolean;
  /** Called without an answer: returns whether the server has carried out the action, or null if that is unknown. */
  hasArrived?(): Promise<boolean | null>;
}

/** After a refusal the user can try again in the check. `onSuccess` is called once the check has closed. */
export function postChecked<const S extends Shape>(
  action: ActionName,
  fields: Fields,
  record: S,
  onSuccess: (answer: Told<S>, msg: string | null) => void,
  { canContinue = false, hasArrived }: Options = {},
) {
  return Machine.open(async (check) => {
    const options = { showsFailure: !hasArrived };
    const { success, data } = await Http.post(`@${action}`, { ...fields, ...check }, null, options);
    Http.release(action);
    if (data.code === null) {
      if (await hasArrived?.()) {
        Machine.close();
        onSuccess(read({}, record), 'lang.system.done');
        return;
      }
      // The server may have accepted the result of the check, which is valid only once.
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
