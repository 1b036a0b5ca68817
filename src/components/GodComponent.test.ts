import '@/app/GOD';

import { Db } from '@/app/storage/Db';
import { backKey } from '@/platform/system/backKey';
import { overlayState } from '@/platform/overlay/layers';

import { GodComponent } from './GodComponent';

// These tests render nothing.
jest.mock('./icon', () => ({}));
jest.mock('./popup/Confirm', () => ({}));
jest.mock('./popup/PullPicker', () => ({}));

test('two presses of the back key within two seconds close the app', () => {
  const now = jest.spyOn(Date, 'now');
  const exit = jest.spyOn(backKey, 'exitApp');
  const pressAt = (time: number) => {
    now.mockReturnValue(time);
    return [GodComponent.exitApp(), exit.mock.calls.length];
  };
  GOD.routeName = 'User';
  expect(pressAt(1000)).toEqual([false, 0]);
  GOD.routeName = 'Home';
  expect(pressAt(2000)).toEqual([true, 0]);
  expect(pressAt(4001)).toEqual([true, 0]);
  expect(pressAt(6001)).toEqual([false, 1]);
  expect(overlayState.get().toasts.map(({ text }) => text)).toEqual(['再按一次退出应用']);
  now.mockRestore();
});

test('a login keeps data of the same user, but not of another one', async () => {
  const login = (username: string, phone: string) =>
    GodComponent.loginHandle({ session_id: `s-${username}`, username, phone, check_version: '1' });
  expect(await GodComponent.loginHandle({ session_id: '', username: 'QV1' })).toBe(false);
  expect(GOD.userinfo.username).toBe('');

  await login('QV1', '13800000001');
  expect(GOD.userinfo).toMatchObject({ nickname: '13800000001', is_check: true });
  expect(await Db.get('lastUserId')).toBe('QV1');
  GOD.userinfo.real_is_ok = 3;
  await login('QV1', '13800000001');
  expect(GOD.userinfo.real_is_ok).toBe(3);
  // The same phone number can belong to another user in another country.
  await login('QV2', '13800000001');
  expect(GOD.userinfo.real_is_ok).toBe(0);
});
