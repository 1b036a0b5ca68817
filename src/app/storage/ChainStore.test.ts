import '../GOD';
import { AuthLib } from '../session/AuthLib';
import { ChainStore } from './ChainStore';
import { Db } from './Db';
import { DbStore } from './DbStore';

const keys = (store: DbStore) =>
  store.list().map(({ name, _index }) => `${_index}${name as string}`);

beforeEach(() => Db.clearTag(true));

test('records keep their order, also across a restart without init', async () => {
  const store = new DbStore('s', 'o', ['name']);
  for (const name of ['a', 'b', 'c']) await store.set(name, { name });
  expect(await store.set('d', {})).toBe(false);
  expect(await store.set('a', { name: '' })).toBe(false);
  await store.set('a', { tips: 'again' });
  expect(keys(store)).toEqual(['0a', '1b', '2c']);

  const next = new DbStore('s', 'o', ['name'], { money: '0' });
  await next.remove('b');
  await next.set('e', { name: 'e' });
  expect(keys(next)).toEqual(['0a', '1c', '2e']);
  expect(next.list()[0]).toMatchObject({ money: '0', tips: 'again' });
  await next.clean();
  expect([next.get('a'), next.list()]).toEqual([false, []]);
});

test('the login record takes only changes of the signed-in account, and never its secret', async () => {
  await ChainStore.set('one', { address: '0x1', keystore: 'k1' });
  await ChainStore.set('two', { address: '0x2', keystore: 'k2' });
  expect(await ChainStore.switch('none')).toBe(false);
  expect(await ChainStore.switch('one')).toBe(true);
  await ChainStore.update('one', 'name', '日常');
  await ChainStore.update('one', 'keystore', 'k3');
  await ChainStore.update('two', 'name', '备用');
  expect(await AuthLib.getData()).toEqual({
    session_id: '0x1',
    username: '0x1',
    time: expect.any(Number),
    name: '日常',
  });
  expect(ChainStore.encryptKey('one')).toMatch(/^[0-9a-f]{32}$/);
  expect(ChainStore.encryptKey('one')).not.toBe(ChainStore.encryptKey('two'));
});
