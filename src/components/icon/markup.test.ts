import { buildMarkup, type IconPaint } from './markup';
import type { IconEntry } from './types';

/** A group of two shapes, a shape after it, and an ellipse, which can't be coloured. */
const entry: IconEntry = {
  viewBox: '0 0 10 10',
  path:
    '<g><path fill="#fff" xlink:href="#a"/><circle style="fill:#000"/></g>' +
    '<rect fill="#ABCDEF"/><ellipse fill="#fffffe"/>',
};

/** In the order of the markup: g, path, circle, rect, ellipse. */
const valuesOf = (attribute: string, paint: IconPaint) =>
  [...buildMarkup(entry, paint).matchAll(/<(?!svg)\w[^>]*/g)].map(
    ([tag]) => new RegExp(` ${attribute}="([^"]*)"`).exec(tag)?.[1] ?? '',
  );

const OWN = ['', '#fff', '', '#ABCDEF', '#fffffe'];

test.each<[string, IconPaint, string[]]>([
  [
    'a colour applies to every numbered shape',
    { color: 'red' },
    ['red', 'red', 'red', 'red', '#fffffe'],
  ],
  ['the text "undefined" is not a colour', { color: 'undefined' }, OWN],
  [
    'a map replaces fill attributes, in upper or lower case',
    { color: { '#abcdef': 'red', '#000': 'blue' } },
    ['', '#fff', '', 'red', '#fffffe'],
  ],
  [
    'a map does not match the same colour in another notation',
    { color: { '#ffffff': 'red' } },
    OWN,
  ],
  [
    'a list numbers children first, from the number of their parent',
    { color: ['red', 'blue'] },
    ['red', 'red', 'blue', 'blue', '#fffffe'],
  ],
  [
    'an empty text in a list keeps the original fill',
    { color: ['', 'blue'] },
    ['', '#fff', 'blue', 'blue', '#fffffe'],
  ],
  ['with an empty list of attributes no colour applies', { color: 'red', other: [] }, OWN],
  [
    'a fill in the attributes overrides the colour',
    { color: 'red', other: [{ fill: 'blue' }] },
    ['blue', 'blue', 'red', 'red', '#fffffe'],
  ],
  ['with inspect: false nothing is coloured', { color: 'red', inspect: false }, OWN],
  [
    'a replacement applies to all elements, and an invalid pattern is ignored',
    { replace: { '(': 'x', '#fff+e': 'red' } },
    ['', '#fff', '', '#ABCDEF', 'red'],
  ],
])('%s', (_name, paint, fills) => {
  expect(valuesOf('fill', paint)).toEqual(fills);
});

test('attributes without a fill keep the original fills', () => {
  const paint = { other: [{ stroke: 'red', 'fill-opacity': 1 }, { stroke: null }] };
  expect(valuesOf('fill', paint)).toEqual(OWN);
  expect(valuesOf('stroke', paint)).toEqual(['red', 'red', '', '', '']);
  expect(valuesOf('fill-opacity', paint)).toEqual(['1', '1', '', '', '']);
});

test('a path in a list is an element or only its attributes', () => {
  const path = ['<path d="M1 1"/>', '<path d="M1 1"></path>', 'd="M1 1"'];
  expect(buildMarkup({ viewBox: '0 0 1 1', path })).toContain('<path d="M1 1"/>'.repeat(3));
});
