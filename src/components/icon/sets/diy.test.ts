import { parseSvg } from '@/platform/drawing/svgMarkup';

import { buildMarkup, inspectNode } from '../markup';
import { DfDiyIcons } from './DfDiyIcons';
import { DiyIcons } from './DiyIcons';
import { FrameIcons } from './FrameIcons';

/** Tags and numbers of the elements that can be coloured. */
function elementsOf(name: string) {
  const found: string[] = [];
  const entry = { ...FrameIcons, ...DfDiyIcons, ...DiyIcons }[name]!;
  inspectNode(parseSvg(buildMarkup(entry)), 0, ({ tag }, number) => found.push(tag + number));
  return found.join(' ');
}

// Screens colour the elements by number, so a new drawing must keep their number and order.
test.each([
  ['icon-diy-logo', 'path0 clipPath0 path0 g0'],
  ['icon-diy-logo-en', 'path0 clipPath0 path0 g0'],
  ['icon-diy-message', 'path0 path1 path2'],
  ['icon-diy-circle2', 'circle0 circle1 path2 circle3'],
  ['icon-diy-discover', 'circle0 circle1 path2'],
  ['icon-diy-user2', 'path0 path1'],
  ['icon-diy-home1', 'rect0 clipPath0 path0 path1 g0'],
  ['icon-diy-home2', 'rect0 clipPath0 path0 path1 g0'],
  ['icon-diy-gift', Array.from({ length: 21 }, (_, number) => `path${number}`).join(' ')],
  ['icon-diy-gift-triangle', 'path0 g1'],
  ['icon-diy-logistics', 'circle0 path1 g0'],
  ['icon-diy-ShoppingTrolley1', 'path0 clipPath0 path0 path1 g0 path1 path2 circle3 circle4 g0'],
  ['icon-df-diy-checked', 'path0 path1'],
  ['icon-df-diy-slide', 'circle0 circle1 rect2 rect3 rect4'],
  ['icon-df-diy-faceid-4', 'path0 path1'],
  ['icon-df-diy-faceid-5', 'path0 path1 g0'],
])('%s keeps its numbered elements', (name, elements) => {
  expect(elementsOf(name)).toBe(elements);
});
