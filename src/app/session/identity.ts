// Whether the user may do what only verified users may.
import { ask } from '../server/ask';

/**
 * Asks the server before the user is refused: after a start the stored state is unknown, and after a verification it is
 * outdated.
 */
export async function isVerified() {
  if (GOD.fn.isReal(false, false)) return true;
  const answer = await ask('user_info_show', {}, { real_is_ok: 0 });
  if (!answer) return false;
  GOD.userinfo.real_is_ok = answer.real_is_ok;
  return GOD.fn.isReal();
}
