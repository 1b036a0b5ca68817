import { rowPart } from './rowPart';

/** Phones add widths up in single precision. */
const sumOf = (part: number, count: number) =>
  Array.from({ length: count }).reduce<number>((sum) => Math.fround(sum + Math.fround(part)), 0);

test.each([
  [1080 / 2.625 - 84, 3],
  [1080 / 2.75 - 40, 5],
  [306, 3],
])('a row of %d px holds %d equal parts', (width, count) => {
  const part = rowPart(width, count);
  expect(sumOf(part, count)).toBeLessThanOrEqual(Math.fround(width));
  expect(width - count * part).toBeLessThan(count);
});
