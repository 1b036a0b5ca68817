import { arrowHead, rectangle } from './shapes';

test.each([
  [79, 2, 14.14],
  [100, 0, 14.14],
  [100, 2, 21.21],
  [150, 1, 21.21],
  [150, 2, 27.95],
])('an arrow %d long, drawn in size %d, has a head of %d', (length, size, side) => {
  expect(arrowHead(length, size)).toBeCloseTo(side, 2);
});

test('a rectangle spans both points, whichever way it was drawn', () => {
  const [a, b] = [
    { x: 10, y: 40 },
    { x: 30, y: 20 },
  ];
  expect(rectangle(a, b)).toBe('M10 20h20v20h-20z');
  expect(rectangle(b, a)).toBe(rectangle(a, b));
});
