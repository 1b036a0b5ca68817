// Posts an action behind the human-verification check.
import { type Answer, type Fields, Http } from '@/app/server/Http';

import { Machine } from './Machine';

interface Options {
  /** The check's page may go on where it stands after a refusal, if the answer says so. */
  canContinue?: boolean;
}

/** A refusal is told and lets the user try again in the check; `onSuccess` runs once the check has closed. */
export function postChecked(
  action: string,
  fields: Fields,
  onSuccess: (answer: Answer) => void,
  { canContinue = false }: Options = {},
) {
  return Machine.open(async (check) => {
    GOD.fn.loading.show();
    const { success, data } = await Http.post(action, { ...check, ...fields });
    Http.stopAstrict(action);
    if (data.code === null) {
      // The server may have taken the pass all the same.
      Machine.reset();
      return;
    }
    if (!success) {
      Machine.reset(canContinue ? data : data.msg);
      GOD.fn.msg(data.msg, 'error');
      return;
    }
    Machine.close();
    onSuccess(data);
  });
}
