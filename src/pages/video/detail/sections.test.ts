import { offsetOf, sectionAt } from './sections';

const HEIGHTS = [400, 300, 500];

test.each([
  [0, 0],
  [695.9, 0],
  [696, 1],
  [1195, 1],
  [1196, 2],
])('%d px down the page shows section %i', (offset, section) => {
  expect(sectionAt(offset, HEIGHTS)).toBe(section);
});

test.each([0, 1, 2])('section %i is the one that its own tab leads to', (section) => {
  expect(sectionAt(offsetOf(section, HEIGHTS), HEIGHTS)).toBe(section);
});
