import '../GOD';
import { deviceId } from '@/platform/system/device';
import { storage } from '@/platform/system/storage';

import { API_HOST } from '../server/actionTable';
import { AuthLib } from '../session/AuthLib';
import { Db } from './Db';
import { CacheHookStore, RedPackMap } from '../session/userStores';

const registry = async () => Object.keys((await Db.tag('')) ?? {}).sort();

beforeEach(async () => {
  await Db.clearTag(true);
});

test('values are read as they were written, and every written key is noted', async () => {
  expect(await Db.get('a')).toBeNull();
  await Promise.all([Db.set('a', '文字'), Db.set('b', { x: 1, y: 2 }), Db.set('c', [1])]);
  expect(await registry()).toEqual(['a', 'b', 'c']);
  expect(await Db.get('a')).toBe('文字');
  await Db.update('b', { y: 3, z: 4 });
  await Db.update('d', { only: 1 });
  expect([await Db.get('b'), await Db.get('d')]).toEqual([{ x: 1, y: 3, z: 4 }, { only: 1 }]);
  await Db.rm('a');
  expect([await Db.get('a'), await registry()]).toEqual([null, ['b', 'c', 'd']]);
});

test('only noted keys are cleared', async () => {
  await storage.set('foreign', '1');
  await Promise.all([Db.set('a', 1), Db.set('b', 1), Db.set('c', 1)]);
  await Db.clearTag(['a', 'foreign']);
  await Db.clearTag('b');
  expect(await registry()).toEqual(['c']);
  await Db.clearTag();
  expect([await Db.get('c'), await storage.get(Db.tagCacheKey)]).toEqual([null, '{}']);
  await Db.clearTag(true);
  expect([await storage.get('foreign'), await storage.get(Db.tagCacheKey)]).toEqual(['1', null]);
});

test('an incomplete login is not stored', async () => {
  expect(await AuthLib.login('', 'QV1')).toBe(false);
  expect(await AuthLib.login('s', '')).toBe(false);
  expect(await AuthLib.getData()).toBeNull();
  await expect(AuthLib.update({ phone: '1' })).rejects.toThrow();
  expect(await AuthLib.login('s', 'QV1', { phone: '13812345678' })).toBe(true);
  await AuthLib.update({ email: 'a@b.cn' });
  expect(await AuthLib.getData()).toEqual({
    session_id: 's',
    username: 'QV1',
    time: expect.any(Number),
    phone: '13812345678',
    email: 'a@b.cn',
  });
  expect(await AuthLib.isLogin()).toBe(true);
});

test('a sign-out deletes the user from the device and from memory', async () => {
  await AuthLib.login('s', 'QV1');
  await Db.set('defaultLanguage', 'en');
  CacheHookStore.setItem('home', { placeholder: 3 });
  RedPackMap.setItem('8001', { status: 1 });
  // The registry lacks this key, since another tab has written it at the same time.
  await storage.set('unfinished_message_1', '{"user":"QV1"}');
  // This write has not finished when the user signs out.
  void GOD.fn.config({ search_goods: ['蓝牙耳机'], own_key: 7 });
  Object.assign(GOD.userinfo, { session_id: 's', username: 'QV1', phone: '138', is_check: false });
  GOD.http_host.image = 'https://img.example';

  await AuthLib.exitLogin(false);
  expect([await registry(), await storage.get('unfinished_message_1')]).toEqual([[], null]);
  expect([await AuthLib.getData(), await Db.get('defaultLanguage')]).toEqual([null, null]);
  expect([CacheHookStore.map.size, RedPackMap.map.size]).toEqual([0, 0]);
  expect(GOD.userinfo).toMatchObject({
    session_id: '',
    username: '',
    phone: '',
    is_check: true,
  });
  expect([GOD.sysconfig.search_goods, GOD.sysconfig.own_key]).toEqual([[], undefined]);
  expect(GOD.http_host.image).toBe('https://img.example');
  await AuthLib.exitLogin(true);
  expect(GOD.http_host).toEqual(API_HOST);
});

test.each(['{"search_history', '[]', 'null'])(
  'a sign-out deletes everything also when the list of keys has become %s',
  async (damaged) => {
    const device = await deviceId();
    await Db.set('search_history_cache', '蓝牙耳机');
    await storage.set(Db.tagCacheKey, damaged);
    await Db.set('lastUserId', 'QV1');
    await AuthLib.exitLogin(false);
    expect(await storage.get('search_history_cache')).toBeNull();
    expect(await storage.keys()).toEqual([]);
    expect(await deviceId()).toBe(device);
  },
);

describe('settings', () => {
  test('apply at once and are stored in order', async () => {
    const first = GOD.fn.config({ keyboard_height: 300, im_appkey: undefined });
    const second = GOD.fn.config({ column_group: [{ parent_id: '1', parent_name: '写作' }] });
    expect([GOD.sysconfig.keyboard_height, GOD.sysconfig.im_appkey]).toEqual([300, '']);
    await Promise.all([first, second]);
    expect(await Db.get('systemConfig')).toEqual({
      keyboard_height: 300,
      column_group: [{ parent_id: '1', parent_name: '写作' }],
    });
  });

  test('are restored at the start, even if other records are broken', async () => {
    await Db.set('systemConfig', { stock_style_is_red: false, own_key: 7 });
    await Db.set('language', { data: {}, list: { xx: 'X' } });
    await Db.set('geo-location', { latitude: 31.2 });
    await GOD.fn.loadInitialize();
    expect(GOD.Theme).toMatchObject({
      STOCK_IS_RED: false,
      BUY_COLOR: '#03AD90',
      SALE_COLOR: '#D14B64',
    });
    expect([GOD.sysconfig.own_key, GOD.location.latitude]).toEqual([7, 31.2]);
    expect(GOD.fn.lang('system.cancel')).toBe('取消');

    await storage.set('systemConfig', '{broken');
    await Db.set('geo-location', { latitude: 39.9 });
    expect(await GOD.fn.loadInitialize()).toBe(true);
    expect(GOD.location.latitude).toBe(39.9);

    await storage.set(Db.tagCacheKey, '{broken');
    expect(await GOD.fn.config({ own_key: 8 })).toEqual({ own_key: 8 });
    expect(await registry()).toEqual(['geo-location', 'language', 'systemConfig']);
  });
});
