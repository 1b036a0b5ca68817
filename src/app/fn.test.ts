import './GOD';
import { clipboard } from '@/platform/system/clipboard';
import { overlayState } from '@/platform/overlay/layers';

import { GodContext } from './GodContext';
import type { MessagePosition } from './fn';

const lastToast = () => overlayState.get().toasts.at(-1);
const { fn } = GOD;

test.each<[MessagePosition, number]>([
  ['top', 98],
  ['middle' as 'top', 98],
  ['bottom', -70],
  ['center', 0],
  [-120, -120],
])('a message is placed at "%s"', (position, offset) => {
  GOD.APP_TOP_HEIGHT = 88;
  fn.msg('lang.system.not_login_tips', 'warning', position);
  expect(lastToast()).toMatchObject({ text: '请先登录', type: 'warning', offset });
});

test('a newer message replaces the one in the message box', () => {
  fn.msg('说话时间太短', 'info', 'center', true);
  fn.msg('', 'loading' as 'info', 'center', { duration: 3000 });
  const boxes = overlayState.get().entries.map(({ settings }) => settings.content);
  expect(boxes).toMatchObject([
    { props: { title: 'Loading...', type: 'loading', duration: 3000 } },
  ]);
});

test('empty values are not copied', async () => {
  const setText = jest.spyOn(clipboard, 'setText').mockResolvedValue();
  expect(['--', 0, '', null].map((value) => fn.copy(value))).toEqual([false, false, false, false]);
  fn.copy(20260001, '订单编号已复制');
  await Promise.resolve();
  expect(setText.mock.calls).toEqual([['20260001']]);
  expect(lastToast()?.text).toBe('订单编号已复制');
});

test('guests are sent to the login, unverified users to the verification', () => {
  const navigate = jest.fn();
  GOD.navigationRef = { navigate };
  const signOut = jest.spyOn(GodContext.ContextRef, 'signOut');
  expect(fn.isLogin(false)).toBe(false);
  expect(signOut).not.toHaveBeenCalled();
  expect(fn.isLogin()).toBe(false);
  expect(fn.isReal(false)).toBe(false);
  expect(fn.isReal()).toBe(false);
  expect(navigate.mock.calls).toEqual([['Login'], ['Authentication']]);

  Object.assign(GOD.userinfo, { username: 'QV1', session_id: 's', real_is_ok: '3' });
  expect([fn.isLogin(), fn.isReal()]).toEqual([true, true]);
});
