// The sign-in state of the root, how a stored login comes back at the start, and how it ends.
import { forgive } from '@/platform/system/faults';
import { read } from '@/utils/shape';

import { AuthLib } from './AuthLib';
import { GodContext } from '../GodContext';
import { userLogin } from '../records';

export interface RootState {
  isLoading: boolean;
  isLogin: boolean;
  /** Screens built under another key are dropped. */
  navigationKey: string;
  /** Time in ms of the last sign-in or sign-out. */
  t: number;
}

export interface RootAction {
  type: 'SIGN_IN' | 'SIGN_OUT' | 'RESET';
}

export const initialState: RootState = { isLoading: true, isLogin: false, navigationKey: '', t: 0 };

export function reducer(state: RootState, { type }: RootAction): RootState {
  const t = Date.now();
  switch (type) {
    case 'SIGN_IN':
      return { isLoading: false, isLogin: true, navigationKey: 'user', t };
    case 'SIGN_OUT':
      return { isLoading: false, isLogin: false, navigationKey: 'guest', t };
    case 'RESET':
      return { ...state, isLoading: false, navigationKey: `reset_${t}` };
  }
}

/** Restores the stored login and tells the root who is there. */
export async function checkLogin(dispatch: (action: RootAction) => void) {
  await restoreUser().catch(async () => {
    // A login that can't be read would keep the app from starting for good.
    await AuthLib.exitLogin(false).catch(forgive('sign-out'));
    GOD.fn.msg('登录信息已失效，请重新登录', 'warning');
  });
  GodContext.ChatRef.registerService(true).catch(forgive('chat service'));
  dispatch({ type: GOD.fn.isLogin(false) ? 'SIGN_IN' : 'SIGN_OUT' });
}

/** Ends the login, in memory also when the device's store or the chat service fails. The root then shows who is there. */
export async function signOut(resetHost: boolean) {
  await AuthLib.exitLogin(resetHost).catch(forgive('sign-out'));
  await GodContext.ChatRef.unService().catch(() => false);
}

async function restoreUser() {
  const login = read(await AuthLib.getData(), userLogin);
  if (login.session_id) Object.assign(GOD.userinfo, login, { nickname: login.phone });
}
