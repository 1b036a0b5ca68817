import '../GOD';

import { Db } from './Db';
import { HookMap, type MapKey } from './HookMap';
import { HookStore } from './HookStore';

interface Item {
  id: string;
  text?: string;
}

function createStore<Key extends MapKey = string>(cacheKey = 'test_store') {
  const store = new HookStore<Item, Key>();
  store.cacheKey = cacheKey;
  return store;
}

const item = (id: string) => ({ id });
const order = (store: { getList(): Item[] }) =>
  store
    .getList()
    .map(({ id }) => id)
    .join('');

beforeEach(async () => {
  await Db.clearTag(true);
});

test('a change creates a new map, and keys keep their order', () => {
  const map = new HookMap<number, MapKey>([['a', 1]]);
  const before = map.map;
  map.set('b', 2);
  map.set('a', 3);
  expect([[...before], [...map.map]]).toEqual([
    [['a', 1]],
    [
      ['a', 3],
      ['b', 2],
    ],
  ]);
  map.remove('a');
  map.remove('absent');
  map.set('a', 4);
  map.set(7, 5);
  expect([...map.map.keys()]).toEqual(['b', 'a', 7]);
  expect([map.get(7), map.get('7')]).toEqual([5, undefined]);
  expect([...map.reset()]).toEqual([['a', 1]]);
});

test.each<[string, (store: HookStore<Item>) => unknown, string]>([
  [
    'records without a rank keep their order',
    (s) => 'abc'.split('').map((id) => s.set(id, item(id))),
    'abc',
  ],
  [
    'the first record of a list gets the highest rank',
    (s) => s.setList('abc'.split('').map(item), 'id'),
    'abc',
  ],
  [
    'a list does not change the rank of other records',
    (s) => s.setItem('d', item('d'), 9).setList('abc'.split('').map(item), 'id'),
    'dabc',
  ],
  [
    'a record with the current time as its rank is first',
    (s) => s.setList('abc'.split('').map(item), 'id').setItem('c', {}, Date.now()),
    'cab',
  ],
  [
    'records of equal rank keep their order',
    (s) => [
      s.setItem('a', item('a'), 2),
      s.setItem('b', item('b'), 2),
      s.setItem('c', item('c'), 3),
    ],
    'cab',
  ],
])('%s', (_what, fill, expected) => {
  const store = createStore();
  fill(store);
  expect(order(store)).toBe(expected);
});

test('a change of some fields keeps the other fields, the rank and the old record', () => {
  const store = createStore().setItem('a', { id: 'a', text: '旧' }, 5);
  const old = store.get('a');
  expect(store.setItem('a', { text: '新' }).getList()).toEqual([{ id: 'a', text: '新', _rank: 5 }]);
  expect(old).toEqual({ id: 'a', text: '旧', _rank: 5 });
});

test('the latest state is stored, and loading it replaces equal keys in memory', async () => {
  const store = createStore<MapKey>();
  store.setItem('a', { id: 'old' }).setItem(7, item('7')).setItem('a', { id: 'new' });
  await store.setCache();

  const next = createStore<MapKey>();
  next.set('a', item('x'));
  next.set('own', item('y'));
  await next.init();
  expect([...next.map]).toEqual([
    ['a', item('new')],
    ['own', item('y')],
    [7, item('7')],
  ]);
});

test('an emptied store loads nothing, and broken rows are left out', async () => {
  const loadedSize = async () => {
    const store = createStore();
    await store.init();
    return store.map.size;
  };
  const store = createStore().setItem('a', item('a'));
  await store.clearCache();
  expect([store.map.size, await loadedSize(), await Db.get('test_store')]).toEqual([0, 0, null]);
  await store.setItem('b', item('b')).setCache();
  expect(await loadedSize()).toBe(1);
  store.reset();
  await store.setCache();
  expect(await loadedSize()).toBe(0);
  await Db.set('test_store', '{"a":1}');
  expect(await loadedSize()).toBe(0);
  await Db.set('test_store', '[null,["a",null],["b",{"id":"b"}]]');
  expect(await loadedSize()).toBe(1);
  await Db.set('test_store', '[["a",');
  await expect(loadedSize()).rejects.toThrow();
});
