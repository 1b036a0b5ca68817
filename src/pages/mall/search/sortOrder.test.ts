import { pressSortButton, type SortEntry } from './sortOrder';

const BUTTONS: SortEntry[] = [
  { field: 'normal', loop: [] },
  { field: 'sale' },
  { field: 'price', order: 'desc' },
  { field: 'mark', loop: ['desc', 'asc'], order: '' },
];

test.each([
  ['one after the other, and from the start again', [1, 1, 1], true, ['', 'asc', '', '']],
  ['the next button clears the others', [1, 2], true, ['', '', 'asc', '']],
  ['a button without orders clears them all', [1, 0], true, [undefined, '', '', '']],
  ['a button with orders of its own', [3], true, ['', '', '', 'desc']],
  ['the others keep theirs', [1], false, [undefined, 'asc', 'desc', '']],
])('%s', (_name, presses, isOnly, orders) => {
  const after = presses.reduce(
    (entries, index) => pressSortButton(entries, index, undefined, isOnly),
    BUTTONS,
  );
  expect(after.map(({ order }) => order)).toEqual(orders);
});
