import { sandboxForTests } from '../../../tools/testing/sandbox';

import '../GOD';
import { md5 } from '@/platform/digests/digest';
import { loading, overlayState } from '@/platform/overlay/layers';
import { settings } from '@/platform/settings';

import { AuthLib } from '../session/AuthLib';
import { GodContext } from '../GodContext';
import { Http } from './Http';

const sandbox = sandboxForTests();

const toasts = () => overlayState.get().toasts.map(({ text }) => text);
const later = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

beforeEach(() => {
  GOD.http_host.domain = sandbox.origin;
  Object.assign(GOD.userinfo, { session_id: 'session-1', username: 'QV10001' });
  Http.stopAstrict('@login');
  (overlayState.get().toasts as unknown[]).length = 0;
});

test('an alias is resolved to its address', () => {
  GOD.http_host = {
    ...GOD.http_host,
    domain: 'https://api.example//',
    image: 'https://img.example/',
  };
  const url = (alias: string) => Http.urlResolver(alias).url;
  expect(url('@login')).toBe('https://api.example/api/api.php?action=login');
  expect(url('@reg_check')).toBe('https://api.example/api/api.php?action=reg_init_check');
  expect(url('@login?a=1#/x')).toBe('https://api.example/api/api.php?action=login/x&a=1');
  expect(url('image@upload_image_file')).toBe('https://img.example/Asdwe23sdDfdsiuogfdf.php');
  expect(url('@constructor?a=1')).toBe('https://api.example');
  expect(url('https://maps.example/search?q=1')).toBe('https://maps.example/search?q=1');
  GOD.http_host.domain = '';
  expect(url('@get_request')).toBe(`${settings.apiHost}/api/api.php?action=get_request`);
});

test('a post is signed and contains the common fields before its own', async () => {
  GOD.device = '设备-1';
  const given = { type: 'rule', ids: [1, 2], empty: null, language: 'en' };
  await Http.post('@view_page', given);
  const { fields } = await sandbox.call('view_page');
  expect(Object.keys(fields).slice(0, 5)).toEqual([
    'appkey',
    'session_id',
    'user_id',
    'language',
    'platform',
  ]);
  expect(fields).toMatchObject({
    session_id: 'session-1',
    user_id: 'QV10001',
    language: 'en',
    mackey: Buffer.from('设备-1').toString('base64'),
    map_latitude: '0',
    type: 'rule',
    ids: '[1,2]',
    empty: '',
  });

  // Spaces around an alias are part of the signed text.
  const appkey = String(Http.getCommonData(' @view_page ').appkey);
  expect(appkey).toBe(md5(`${settings.signSalt} view_page ${appkey.slice(32)}`) + appkey.slice(32));
});

test('a readable answer reaches the callback whatever its code', async () => {
  const body = '\uFEFF\n{"code":"5001","msg":"没有内容","data":[]}\n';
  await sandbox.answer('view_page', { body });
  const callback = jest.fn(async () => 'kept');
  const result = await Http.post('@view_page', {}, callback);
  expect(callback).toHaveBeenCalledWith(
    { code: 5001, msg: '没有内容', data: [] },
    expect.objectContaining({ success: false }),
  );
  expect(result).toMatchObject({ success: false, returns: 'kept', data: { code: 5001 } });

  // A message that is not text is dropped, so that the caller shows its own.
  await sandbox.answer('view_page', { body: '{"code":5001,"msg":{"phone":["格式有误"]}}' });
  expect((await Http.post('@view_page')).data.msg).toBeNull();
});

test.each([
  ['a cut connection', -500, { cut: 'before' as const }],
  ['a server error', -500, { status: 502 }],
  ['another status', 202, { status: 202, body: '{}' }],
  ['a body without JSON', -9, { body: '<html>' }],
  ['an answer without a code', -9, { body: '{"msg":"ok"}' }],
])(
  '%s is reported, hides the loading layer and allows the action again',
  async (_name, number, plan) => {
    await sandbox.answer('login', plan);
    loading.show();
    const callback = jest.fn();
    const result = await Http.post('@login', {}, callback);
    expect(result).toMatchObject({ success: false, data: { code: null } });
    expect(toasts()).toContain(`Network Error (${number})`);
    expect(overlayState.get().loading).toBeNull();
    expect(callback).not.toHaveBeenCalled();
    await Http.post('@login');
    expect(await sandbox.calls()).toHaveLength(2);
  },
);

test('a guarded action is not sent again within its window or before its answer', async () => {
  const now = jest.spyOn(Date, 'now');
  const start = 1_700_000_000_000;
  now.mockReturnValue(start);
  await sandbox.answer('login', { hold: true });
  const first = Http.post('@login');
  const sendAt = async (ms: number) => {
    now.mockReturnValue(start + ms);
    await Http.post('@login');
  };
  await sendAt(900);
  expect(toasts()).toContain('正在处理中，请稍后...');
  await sendAt(5001);
  await sandbox.call('login');
  await sandbox.release('login');
  await first;

  const sent = async () => (await sandbox.calls('login')).length;
  await sendAt(5000);
  expect(await sent()).toBe(1);
  await sendAt(5001);
  expect(await sent()).toBe(2);
  Http.stopAstrict('@login');
  await sendAt(5002);
  expect(await sent()).toBe(3);
  now.mockRestore();
});

test('an error in the callback is reported, and the request still succeeds', async () => {
  const report = jest.spyOn(console, 'error').mockImplementation(() => {});
  const fault = () => {
    throw new TypeError('screen');
  };
  const result = await Http.post('@view_page', {}, fault);
  expect(result).toMatchObject({ success: true, data: { code: 5000 }, returns: null });
  expect(report).toHaveBeenCalledWith('@view_page:', expect.any(TypeError));
  report.mockRestore();
});

describe('a sign-out code', () => {
  const signOut = jest.fn(async (next?: () => unknown) => void (await next?.()));
  const isLogin = jest.spyOn(GOD.fn, 'isLogin').mockReturnValue(false);
  const { ContextRef } = GodContext;
  beforeEach(async () => {
    signOut.mockClear();
    GodContext.ContextRef = { ...ContextRef, signOut };
    await AuthLib.login('session-1', 'QV10001');
  });
  afterAll(() => {
    GodContext.ContextRef = ContextRef;
    isLogin.mockRestore();
  });

  test('ends the login once, even if several answers contain the code', async () => {
    await sandbox.answer('view_page', { code: 4000, msg: '登录失效', times: 2 });
    const callback = jest.fn();
    void Http.post('@view_page', {}, callback);
    void Http.post('@view_page', {}, callback);
    while (!signOut.mock.calls.length) await later(5);
    await later(20);
    expect(callback).not.toHaveBeenCalled();
    expect(signOut).toHaveBeenCalledTimes(1);
    expect(isLogin).toHaveBeenCalledWith(true, false);
    expect(toasts()).toEqual(['(4000) 登录失效']);
    expect(await AuthLib.isLogin()).toBe(false);
  });

  test('of an earlier login has no effect, nor has any other late answer', async () => {
    const settled = jest.fn();
    const answered = jest.fn();
    const codes = { view_page: 4000, user_info_show: 5000 };
    for (const action of ['view_page', 'user_info_show'] as const) {
      await sandbox.answer(action, { code: codes[action], hold: true });
      void Http.post(`@${action}`, {}, answered, { fail: answered }).finally(settled);
    }
    await sandbox.call('view_page');
    await sandbox.call('user_info_show');
    await AuthLib.exitLogin(false);
    await AuthLib.login('session-2', 'QV10002');
    for (const action of Object.keys(codes)) await sandbox.release(action);
    await later(30);
    expect(settled).not.toHaveBeenCalled();
    expect(answered).not.toHaveBeenCalled();
    expect(signOut).not.toHaveBeenCalled();
    expect(toasts()).toEqual([]);
  });

  test('of another service does not end the login', async () => {
    await sandbox.answer('/place/v2/suggestion', { body: '{"code":401,"results":[]}' });
    const { data } = await Http.get(`${sandbox.origin}/place/v2/suggestion`);
    expect(data).toEqual({ code: 401, results: [] });
    expect(signOut).not.toHaveBeenCalled();
  });
});
