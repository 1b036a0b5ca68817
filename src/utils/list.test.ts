import { listSort } from './list';

test('names are sorted in place, whatever their case', () => {
  const people = ['Bob', 'alice', 'Carl', 'bill', null].map((name) => ({ name }));
  expect(listSort(people, 'name')).toBe(people);
  expect(people.map(({ name }) => name)).toEqual([null, 'alice', 'bill', 'Bob', 'Carl']);
});
