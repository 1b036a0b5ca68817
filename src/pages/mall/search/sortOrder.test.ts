import { pressSortButton, type SortEntry } from './sortOrder';

const BUTTONS: SortEntry[] = [
  { field: 'normal', loop: [] },
  { field: 'sale' },
  { field: 'price', order: 'desc' },
  { field: 'mark', loop: ['desc', 'asc'], order: '' },
];

test.each([
  ['presses go through all orders and start again', [1, 1, 1], true, ['', 'asc', '', '']],
  ['the next button clears the others', [1, 2], true, ['', '', 'asc', '']],
  ['a button without orders clears them all', [1, 0], true, [undefined, '', '', '']],
  ['a button with its own orders', [3], true, ['', '', '', 'desc']],
  ['the other buttons keep their orders', [1], false, [undefined, 'asc', 'desc', '']],
])('%s', (_name, presses, isOnly, orders) => {
  const after = presses.reduce(
    (entries, index) => pressSortButton(entries, index, undefined, isOnly),
    BUTTONS,
  );
  expect(after.map(({ order }) => order)).toEqual(orders);
});
