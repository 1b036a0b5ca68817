import { posterSize } from './posterSize';

test.each([
  ['/poster.png', 431, 154],
  ['/poster.png?w=750&h=1000&b=300', 393, 118],
  ['/poster.png?w=750&h=1000', 393, 188],
  ['/poster.png?h=', 433, 154],
  ['/poster.png?w=&b=240', 433, 77],
  ['/poster.png?w=0&h=-3&b=wide', 431, 154],
  ['', 431, 154],
])('the poster %s is %i high, and its band %i', (url, height, band) => {
  expect(posterSize(url, 295)).toEqual({ height, band });
});
