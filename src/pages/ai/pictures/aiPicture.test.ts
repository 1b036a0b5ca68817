import { barOffset, rowsOf } from './styleRows';
import { countIn, placeOf, type TagChoice, textsOf, toggled } from './tagChoice';

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index);

test.each([
  [0, []],
  [3, [3]],
  [8, [4, 4]],
  [9, [5, 4]],
  [28, [14, 14]],
])('%i styles are shown in rows of %j', (count, lengths) => {
  const rows = rowsOf(numbers(count));
  expect(rows.map((row) => row.length)).toEqual(lengths);
  expect(rows.flat()).toEqual(numbers(count));
});

test.each([
  // Five in a row leave no distance to scroll: the bar jumps from one end to the other.
  [0, 5, 0],
  [1, 5, 25],
  [-30, 14, 0],
  [90.9, 7, 12.5],
  [100, 14, 3.086],
  [5000, 14, 25],
])('scrolled by %d with %i in a row, the bar is at %d', (scrolled, perRow, offset) => {
  expect(barOffset(scrolled, perRow, 90)).toBe(offset);
});

test('tags keep the order of the first choice, and equal texts are separate tags', () => {
  const tap = (choice: TagChoice, [category, group, tag]: [number, number, number], text: string) =>
    toggled(choice, placeOf(category, group, tag), text);
  let choice: TagChoice = new Map();
  choice = tap(choice, [1, 0, 0], '水彩');
  choice = tap(choice, [0, 0, 2], '白狐');
  choice = tap(choice, [10, 0, 0], '水彩');
  choice = tap(choice, [1, 0, 0], '水彩');
  expect(textsOf(choice)).toEqual(['白狐', '水彩']);
  expect([0, 1, 10].map((category) => countIn(choice, category))).toEqual([1, 0, 1]);
  choice = tap(choice, [1, 0, 0], '水彩');
  expect(textsOf(choice)).toEqual(['水彩', '白狐', '水彩']);
});
