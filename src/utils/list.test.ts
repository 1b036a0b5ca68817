import { listSort } from './list';

test('names sort in place, small and capital letters alike', () => {
  const people = ['Bob', 'alice', 'Carl', 'bill', null].map((name) => ({ name }));
  expect(listSort(people, 'name')).toBe(people);
  expect(people.map(({ name }) => name)).toEqual([null, 'alice', 'bill', 'Bob', 'Carl']);
});
