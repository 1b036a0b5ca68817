// Functions to draw single-colour icons from filled paths in a box of 24 × 24, with lines 2 units thick.
import type { IconEntry, IconSet } from '../types';

const INK = '#333333';

export const path = (d: string, fill = INK, more = '') => `<path fill="${fill}" d="${d}"${more}/>`;

export const glyph = (...paths: string[]): IconEntry => ({
  viewBox: '0 0 24 24',
  path: paths.join(''),
});

export const plain = (glyphs: Record<string, string>): IconSet =>
  Object.fromEntries(Object.entries(glyphs).map(([name, d]) => [name, glyph(path(d))]));

/** Centres a glyph in a box of another size, without the margin of 2 units around the glyph. */
export const inBox = (width: number, height: number, d: string): IconEntry => {
  const scale = height / 20;
  const [left, top] = [width / 2 - 12 * scale, height / 2 - 12 * scale];
  return {
    viewBox: `0 0 ${width} ${height}`,
    path: path(d, INK, ` transform="translate(${left} ${top}) scale(${scale})"`),
  };
};

type Point = readonly [x: number, y: number];

/** A line with round ends and corners. It is a filled area, since icons are coloured by their fills. */
export function stroke(width: number, ...points: Point[]) {
  const radius = width / 2;
  const at = (x: number, y: number) => `${+x.toFixed(2)} ${+y.toFixed(2)}`;
  return points
    .slice(1)
    .map(([toX, toY], index) => {
      const [x, y] = points[index]!;
      const length = Math.hypot(toX - x, toY - y);
      const across = ((toX - x) / length) * radius;
      const down = ((toY - y) / length) * radius;
      const cap = `A${radius} ${radius} 0 0 1 `;
      const start = `M${at(x - down, y + across)}${cap}${at(x + down, y - across)}`;
      return `${start}L${at(toX + down, toY - across)}${cap}${at(toX - down, toY + across)}z`;
    })
    .join('');
}

export const disc = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 1 ${2 * radius} 0a${radius} ${radius} 0 1 1 ${-2 * radius} 0z`;

export function box(x: number, y: number, width: number, height: number, radius: number) {
  const corner = (toX: number, toY: number) => `a${radius} ${radius} 0 0 1 ${toX} ${toY}`;
  const [across, down] = [width - 2 * radius, height - 2 * radius];
  return (
    `M${x + radius} ${y}h${across}${corner(radius, radius)}v${down}${corner(-radius, radius)}` +
    `h${-across}${corner(-radius, -radius)}v${-down}${corner(radius, -radius)}z`
  );
}

/** A map pin of 14 × 20 with the centre of its round part at 12, 9. */
export const PIN = 'M12 2a7 7 0 0 0-7 7c0 5.25 7 13 7 13s7-7.75 7-13a7 7 0 0 0-7-7z';

export const SPEECH =
  'M7 3h4a5 5 0 0 1 5 5v.6h-1.8a5.6 5.6 0 0 0-5.6 5.6v.3H7l-2.6 2.1a.6.6 0 0 1-1-.5v-2.7A5 5 0 0 1 2 9.6V8a5 5 0 0 1 5-5z' +
  'M14.2 10h3.6a4.2 4.2 0 0 1 4.2 4.2v.1a4.2 4.2 0 0 1-1.2 3v1.9a.6.6 0 0 1-1 .5l-1.9-1.2h-3.7a4.2 4.2 0 0 1-4.2-4.2v-.1a4.2 4.2 0 0 1 4.2-4.2z';

export const HOLES = ' fill-rule="evenodd"';

export const marks = {
  left: stroke(2, [16, 3.5], [7.5, 12], [16, 20.5]),
  right: stroke(2, [8, 3.5], [16.5, 12], [8, 20.5]),
  up: stroke(2, [3.5, 16], [12, 7.5], [20.5, 16]),
  down: stroke(2, [3.5, 8], [12, 16.5], [20.5, 8]),
  close: stroke(2, [4.5, 4.5], [19.5, 19.5]) + stroke(2, [19.5, 4.5], [4.5, 19.5]),
  plus: stroke(2, [12, 3.5], [12, 20.5]) + stroke(2, [3.5, 12], [20.5, 12]),
  minus: stroke(2, [3.5, 12], [20.5, 12]),
  tick: stroke(2.2, [3.5, 12.8], [9, 18.3], [20.5, 6.5]),
};
