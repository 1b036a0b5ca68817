import { buildMarkup, type IconPaint } from './markup';
import type { IconEntry } from './types';

/** A group of two shapes, a shape beside it, and one that takes no colour. */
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
    'a colour goes to every numbered shape',
    { color: 'red' },
    ['red', 'red', 'red', 'red', '#fffffe'],
  ],
  ['some texts are no colours', { color: 'undefined' }, OWN],
  [
    'a map finds written fills, in any case',
    { color: { '#abcdef': 'red', '#000': 'blue' } },
    ['', '#fff', '', 'red', '#fffffe'],
  ],
  ['a map does not know a colour by another name', { color: { '#ffffff': 'red' } }, OWN],
  [
    'a list counts children first, from the number of their parent',
    { color: ['red', 'blue'] },
    ['red', 'red', 'blue', 'blue', '#fffffe'],
  ],
  [
    'a gap in a list leaves the own fill',
    { color: ['', 'blue'] },
    ['', '#fff', 'blue', 'blue', '#fffffe'],
  ],
  ['an empty list of attributes stops the colours', { color: 'red', other: [] }, OWN],
  [
    'a fill among the attributes wins',
    { color: 'red', other: [{ fill: 'blue' }] },
    ['blue', 'blue', 'red', 'red', '#fffffe'],
  ],
  ['without inspection nothing is coloured', { color: 'red', inspect: false }, OWN],
  [
    'a replacement reaches everything, and a broken pattern stops none',
    { replace: { '(': 'x', '#fff+e': 'red' } },
    ['', '#fff', '', '#ABCDEF', 'red'],
  ],
])('%s', (_name, paint, fills) => {
  expect(valuesOf('fill', paint)).toEqual(fills);
});

test('attributes alone leave the fills', () => {
  const paint = { other: [{ stroke: 'red', 'fill-opacity': 1 }, { stroke: null }] };
  expect(valuesOf('fill', paint)).toEqual(OWN);
  expect(valuesOf('stroke', paint)).toEqual(['red', 'red', '', '', '']);
  expect(valuesOf('fill-opacity', paint)).toEqual(['1', '1', '', '', '']);
});

test('a listed path may be whole or its attributes alone', () => {
  const path = ['<path d="M1 1"/>', '<path d="M1 1"></path>', 'd="M1 1"'];
  expect(buildMarkup({ viewBox: '0 0 1 1', path })).toContain('<path d="M1 1"/>'.repeat(3));
});
