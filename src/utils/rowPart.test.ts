import { rowPart, rowShare } from './rowPart';

const { fround } = Math;
/** Phones add in single precision. */
const sumOf = (part: number, count: number) =>
  Array.from({ length: count }).reduce<number>((sum) => fround(sum + fround(part)), 0);
const percentOf = (width: number, share: string) =>
  fround(fround(fround(parseFloat(share)) * fround(width)) * fround(0.01));

test.each([
  [1080 / 2.625 - 84, 3],
  [1080 / 2.75 - 40, 5],
  [1220 / 3.5, 8],
  [306, 3],
])('a row of %d px holds %d equal parts', (width, count) => {
  const part = rowPart(width, count);
  const share = percentOf(width, rowShare(count));
  expect(sumOf(part, count)).toBeLessThanOrEqual(fround(width));
  expect(sumOf(share, count)).toBeLessThanOrEqual(fround(width));
  expect(Math.min(part, share)).toBeGreaterThan(width / count - 1);
});
