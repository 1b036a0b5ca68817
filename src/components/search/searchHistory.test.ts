import '@/app/GOD';

import { Db } from '@/app/storage/Db';

import { openSearchHistory } from './searchHistory';

/** The storage works in order: this read waits for the earlier writes. */
const written = () => Db.tag('');

test('each history keeps its last ten words, the latest first', async () => {
  let now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => (now += 1));
  const history = openSearchHistory('session');
  for (let number = 1; number <= 11; number += 1) await history.add(`${number}`);
  await history.raise('5');
  await openSearchHistory().add('茶壶');
  await written();

  const reopened = openSearchHistory('session');
  // Added before the stored words have been read.
  await reopened.add('2');
  expect(await reopened.read()).toEqual(['2', '5', '11', '10', '9', '8', '7', '6', '4', '3']);
  await reopened.clear();
  expect(await openSearchHistory('session').read()).toEqual([]);
  expect(await openSearchHistory().read()).toEqual(['茶壶']);
});
