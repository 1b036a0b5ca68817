// Users without a payment password learn so before they type one, and are led to the screen where it is set.
import { ask, SILENT } from '@/app/server/ask';
import { ownedByUser } from '@/app/session/ownership';
import { overlay } from '@/platform/overlay/layers';

import { Confirm } from '../popup/Confirm';

/** A password that is set stays, so nobody has to ask again. */
let isSet = false;

ownedByUser({
  reset() {
    isSet = false;
  },
});

/** False as well when it can't be told: then the server's own answer tells. */
export async function lacksPassword() {
  if (isSet) return false;
  const answer = await ask('user_info_show', {}, { is_first_set: false }, SILENT);
  isSet = answer?.is_first_set === false;
  return answer?.is_first_set === true;
}

export function offerFirstPassword() {
  const text = '您还没有设置支付密码';
  // The reduced app of review accounts has no screen to set it.
  if (GOD.userinfo.is_check) {
    GOD.fn.msg(text, 'warning');
    return;
  }
  Confirm.open(text, {
    text: '去设置',
    onPress() {
      // The form of a payment may lie over the screens.
      overlay.clear();
      GOD.navigationRef?.navigate('UpdateMoneyPass');
    },
  });
}
