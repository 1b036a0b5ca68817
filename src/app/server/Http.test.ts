import { startActionServer } from '../../../tools/testing/actionServer';

import '../GOD';
import { md5 } from '@/platform/digests/digest';
import { loading, overlayState } from '@/platform/overlay/layers';
import { settings } from '@/platform/settings';

import { AuthLib } from '../session/AuthLib';
import { GodContext } from '../GodContext';
import { Http } from './Http';

type Server = Awaited<ReturnType<typeof startActionServer>>;
let server: Server;

const toasts = () => overlayState.get().toasts.map(({ text }) => text);
const later = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

beforeAll(async () => {
  server = await startActionServer();
});
afterAll(() => server.close());
beforeEach(() => {
  server.reset();
  GOD.http_host.domain = server.origin;
  Object.assign(GOD.userinfo, { session_id: 'session-1', username: 'QV10001' });
  Http.stopAstrict('@login');
  (overlayState.get().toasts as unknown[]).length = 0;
});

test('aliases become addresses', () => {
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

test('a post is signed and carries the common fields before its own', async () => {
  GOD.device = '设备-1';
  await Http.post(' @view_page ' as '@view_page', {
    type: 'rule',
    ids: [1, 2],
    empty: null,
    language: 'en',
  });
  const { fields } = server.calls[0]!;
  const { appkey = '' } = fields;
  // The blanks around the alias are part of the signed text.
  expect(appkey).toBe(md5(`${settings.signSalt} view_page ${appkey.slice(32)}`) + appkey.slice(32));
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
});

test('a readable answer reaches the callback whatever its code', async () => {
  server.reply('view_page', '\uFEFF\n{"code":"5001","msg":"没有内容","data":[]}\n');
  const seen = jest.fn(async () => 'kept');
  const result = await Http.post('@view_page', {}, seen);
  expect(seen).toHaveBeenCalledWith(
    { code: 5001, msg: '没有内容', data: [] },
    expect.objectContaining({ success: false }),
  );
  expect(result).toMatchObject({ success: false, returns: 'kept', data: { code: 5001 } });
});

test.each([
  ['a cut line', -500, (_: unknown, response: { destroy(): void }) => response.destroy()],
  [
    'a server error',
    -500,
    (_: unknown, response: { statusCode: number }) => ((response.statusCode = 502), 'x'),
  ],
  [
    'another status',
    202,
    (_: unknown, response: { statusCode: number }) => ((response.statusCode = 202), '{}'),
  ],
  ['a body that is no JSON', -9, () => '<html>'],
  ['an answer without a code', -9, () => '{"msg":"ok"}'],
])('%s is told, frees the screen and lets the action go again', async (_name, number, reply) => {
  server.reply('login', reply);
  loading.show();
  const seen = jest.fn();
  const result = await Http.post('@login', {}, seen);
  expect(result).toMatchObject({ success: false, data: { code: null } });
  expect(toasts()).toContain(`Network Error (${number})`);
  expect(overlayState.get().loading).toBeNull();
  expect(seen).not.toHaveBeenCalled();
  await Http.post('@login');
  expect(server.calls).toHaveLength(2);
});

test('a guarded action is refused in its window and while its answer is awaited', async () => {
  const now = jest.spyOn(Date, 'now');
  const start = 1_700_000_000_000;
  now.mockReturnValue(start);
  let answer = () => {};
  server.reply('login', () => new Promise((resolve) => (answer = () => resolve({ code: 5000 }))));
  const first = Http.post('@login');
  const sendAt = async (ms: number) => {
    now.mockReturnValue(start + ms);
    await Http.post('@login');
  };
  await sendAt(900);
  expect(toasts()).toContain('正在处理中，请稍后...');
  await sendAt(5001);
  expect(server.calls.length).toBeLessThanOrEqual(1);
  while (!server.calls.length) await later(5);
  answer();
  await first;

  server.reply('login', { code: 5000 });
  await sendAt(5000);
  expect(server.calls).toHaveLength(1);
  await sendAt(5001);
  expect(server.calls).toHaveLength(2);
  Http.stopAstrict('@login');
  await sendAt(5002);
  expect(server.calls).toHaveLength(3);
  now.mockRestore();
});

test('a fault in the callback is reported, and the answer stays an answer', async () => {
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
    server.reply('view_page', { code: 4000, msg: '登录失效' });
    server.reply('news', { code: '401', msg: '登录失效' });
  });
  afterAll(() => {
    GodContext.ContextRef = ContextRef;
    isLogin.mockRestore();
  });

  test('ends the login once, however many answers bring it', async () => {
    const seen = jest.fn();
    void Http.post('@view_page', {}, seen);
    void Http.post('@view_page', {}, seen);
    while (!signOut.mock.calls.length) await later(5);
    await later(20);
    expect(seen).not.toHaveBeenCalled();
    expect(signOut).toHaveBeenCalledTimes(1);
    expect(isLogin).toHaveBeenCalledWith(true, false);
    expect(toasts()).toEqual(['(4000) 登录失效']);
    expect(await AuthLib.isLogin()).toBe(false);
  });

  test('of an earlier login says nothing of this one, nor does any other late answer', async () => {
    const settled = jest.fn();
    const answered = jest.fn();
    const codes = { view_page: 4000, user_info_show: 5000 };
    for (const action of ['view_page', 'user_info_show'] as const) {
      server.reply(action, () => later(30).then(() => ({ code: codes[action], msg: '' })));
      void Http.post(`@${action}`, {}, answered, { fail: answered }).finally(settled);
    }
    while (server.calls.length < 2) await later(5);
    await AuthLib.exitLogin(false);
    await AuthLib.login('session-2', 'QV10002');
    await later(60);
    expect(settled).not.toHaveBeenCalled();
    expect(answered).not.toHaveBeenCalled();
    expect(signOut).not.toHaveBeenCalled();
    expect(toasts()).toEqual([]);
  });

  test('of a foreign service is its own business', async () => {
    server.reply('/search', { code: 401, results: [] });
    const { data } = await Http.get(`${server.origin}/search`);
    expect(data).toEqual({ code: 401, results: [] });
    expect(signOut).not.toHaveBeenCalled();
  });
});
