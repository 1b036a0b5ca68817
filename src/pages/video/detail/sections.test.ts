import { offsetOf, sectionAt } from './sections';

const HEIGHTS = [400, 300, 500];

test.each([
  [0, 0],
  [695.9, 0],
  [696, 1],
  [1195, 1],
  [1196, 2],
])('at an offset of %d px the page shows section %i', (offset, section) => {
  expect(sectionAt(offset, HEIGHTS)).toBe(section);
});

test.each([0, 1, 2])('the tab of section %i scrolls to that section', (section) => {
  expect(sectionAt(offsetOf(section, HEIGHTS), HEIGHTS)).toBe(section);
});
