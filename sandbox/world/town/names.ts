// Draws the upper layer of a map tile: the names of places and streets.
import type { Spot } from '../../../src/platform/map/projection';

import { landmarks, streetName } from './landmarks';
import { AVENUE, type Corner, hasStreet, lineAt } from './plan';
import type { TilePen } from './TilePen';

const COLORS = { place: '#4a4438', park: '#3f7d38', street: '#857c69' };
const FONT = 11;
/** A name within this distance of the tile can reach into it. In units. */
const MARGIN = 70;
/** The distance between two names on the same street, in units. */
const NAME_GAP = 280;

export function drawNames(pen: TilePen, zoom: number) {
  const names = [...namePlaces(pen, zoom), ...nameStreets(pen)].join('');
  const font = `font-family="sans-serif" font-size="${FONT}" text-anchor="middle"`;
  return (
    `<g ${font} stroke="#ffffff" stroke-width="3" stroke-linejoin="round">${names}</g>` +
    `<g ${font}>${names}</g>`
  );
}

const write = (text: string, { x, y }: Spot, color: string) =>
  `<text x="${x.toFixed(1)}" y="${y.toFixed(1)}" fill="${color}">${text}</text>`;

/** Draws a dot at each place, and the name below the dot. */
function namePlaces(pen: TilePen, zoom: number) {
  return landmarks
    .filter(({ shownFrom }) => zoom >= shownFrom)
    .map(({ name, at }) => ({ name, spot: pen.place(at) }))
    .filter(({ spot }) => isNear(pen, spot))
    .map(({ name, spot: { x, y } }) => {
      const color = name.endsWith('公园') ? COLORS.park : COLORS.place;
      const dot = `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="2.5" fill="${color}"/>`;
      return dot + write(name, { x, y: y + FONT + 4 }, color);
    });
}

function nameStreets(pen: TilePen) {
  const { step, gap, columns, rows } = pen.grid(MARGIN);
  const nameEvery = Math.ceil(NAME_GAP / gap);
  const name = (index: number, isUpright: boolean, crossing: number) => {
    const isNamed = index % AVENUE === 0 && (crossing / step + index) % nameEvery === 0;
    if (!isNamed || step > AVENUE || !hasStreet(index, isUpright, crossing, step)) return '';
    const along = (lineAt(crossing) + lineAt(crossing + step)) / 2;
    const text = streetName(index, isUpright, along);
    const at: Corner = isUpright ? [lineAt(index), along] : [along, lineAt(index)];
    const { x, y } = pen.place(at);
    if (!text || !isNear(pen, { x, y })) return '';
    // The letters of a vertical street's name are below each other.
    const lines = isUpright ? [...text] : [text];
    const top = y - ((lines.length - 1) * FONT) / 2 + FONT / 3;
    return lines.map((line, i) => write(line, { x, y: top + i * FONT }, COLORS.street)).join('');
  };
  return [
    ...columns.flatMap((column) => rows.map((row) => name(column, true, row))),
    ...rows.flatMap((row) => columns.map((column) => name(row, false, column))),
  ];
}

const isNear = ({ size }: TilePen, { x, y }: Spot) =>
  [x, y].every((at) => at > -MARGIN && at < size + MARGIN);
