// Draws one square of the map.
import type { Shape } from '@/platform/drawingTypes';

import { scaleOf, type Spot } from './projection';
import {
  bend,
  chance,
  lineAt,
  parkName,
  RIVER_EVERY,
  riversAround,
  STREET,
  streetName,
  unbend,
} from './town';

/** Side of a square in px. */
export const TILE = 256;

export interface Label extends Spot {
  text: string;
  /** Written downwards, along its street. */
  isUpright: boolean;
  color: string;
}

export interface TileDrawing {
  shapes: Shape[];
  labels: Label[];
}

const COLORS = {
  land: '#f6f4ef',
  house: '#eae6dd',
  park: '#cfe8c4',
  water: '#a9d4f2',
  street: '#ffffff',
  kerb: '#dfd9ce',
  avenue: '#ffe9a8',
  avenueKerb: '#ecc968',
  parkName: '#4d8a45',
  streetName: '#6b6455',
};

/** Every fifth street is an avenue, every fifth of these a highway, and so on. */
const STEP = 5;
/** Lines that would stand closer, in px, are left out. */
const LEAST_GAP = 26;
const HOUSES_FROM = 60;
/** Width of a street when its neighbours are not shown. */
const COARSE_STREET = 3.5;
const RIVER_WIDTH = 170;
/** Share of the blocks. */
const PARKS = 0.035;
/** Px between two names of a street. */
const NAME_GAP = 280;

type Corner = readonly [u: number, v: number];

export function drawTile(zoom: number, tileColumn: number, tileRow: number): TileDrawing {
  const scale = scaleOf(zoom);
  const side = TILE / scale;
  const corner = { x: tileColumn * side, y: tileRow * side };
  const [middleU, middleV] = unbend({ x: corner.x + side / 2, y: corner.y + side / 2 });
  const reach = side * 0.75 + STREET;

  let step = 1;
  while (STREET * step * scale < LEAST_GAP) step *= STEP;
  const gap = STREET * step * scale;
  const nameEvery = Math.ceil(NAME_GAP / gap);
  const linesAround = (middle: number) => {
    const first = Math.floor((middle - reach) / STREET / step);
    const last = Math.ceil((middle + reach) / STREET / step);
    return Array.from({ length: last - first + 1 }, (_, index) => (first + index) * step);
  };

  const place = (u: number, v: number) => {
    const { x, y } = bend(u, v);
    return { x: (x - corner.x) * scale, y: (y - corner.y) * scale };
  };
  const trace = (corners: readonly Corner[]) =>
    corners
      .map(([u, v], index) => {
        const { x, y } = place(u, v);
        return `${index ? 'L' : 'M'}${x.toFixed(1)} ${y.toFixed(1)}`;
      })
      .join('');
  const block = (left: number, top: number, right: number, bottom: number) =>
    `${trace([
      [left, top],
      [right, top],
      [right, bottom],
      [left, bottom],
    ])}z`;

  const labels: Label[] = [];
  const write = (text: string, u: number, v: number, color: string, isUpright = false) => {
    const { x, y } = place(u, v);
    // Each label belongs to the one square in which it stands.
    if (x < 0 || y < 0 || x >= TILE || y >= TILE) return;
    labels.push({ ...bend(u, v), text, color, isUpright });
  };

  const paths = { houses: '', streets: '', avenues: '', parks: '', ponds: '', river: '' };
  const columns = linesAround(middleU);
  const rows = linesAround(middleV);

  for (const column of columns) {
    for (const row of rows) {
      const [left, top, right, bottom] = [column, row, column + step, row + step].map(lineAt) as [
        number,
        number,
        number,
        number,
      ];
      if (chance(column, row) < PARKS) {
        paths.parks += block(left, top, right, bottom);
        const [width, height] = [right - left, bottom - top];
        if (chance(column, row, 1) < 0.5) {
          paths.ponds += block(
            left + width * 0.2,
            top + height * 0.55,
            left + width * 0.7,
            top + height * 0.85,
          );
        }
        const middle = [left + width / 2, top + height * 0.35] as const;
        write(parkName(column, row), ...middle, COLORS.parkName);
      } else if (step === 1 && gap >= HOUSES_FROM) {
        for (let part = 0; part < 4; part++) {
          const size = 0.26 + 0.14 * chance(column, row, part);
          const [width, height] = [right - left, bottom - top];
          const x = left + width * (part % 2 ? 0.9 - size : 0.1);
          const y = top + height * (part > 1 ? 0.9 - size : 0.1);
          paths.houses += block(x, y, x + width * size, y + height * size);
        }
      }
    }
  }

  const drawRoad = (index: number, isUpright: boolean, crossings: readonly number[]) => {
    const isAvenue = index % (step * STEP) === 0;
    const at = lineAt(index);
    for (const crossing of crossings) {
      // Here and there a small street ends, which makes blocks of many forms.
      if (!isAvenue && chance(index, crossing, isUpright ? 5 : 6) < 0.2) continue;
      const [start, end] = [lineAt(crossing), lineAt(crossing + step)];
      const middle = (start + end) / 2;
      const way = [start, middle, end].map((to): Corner => (isUpright ? [at, to] : [to, at]));
      paths[isAvenue ? 'avenues' : 'streets'] += trace(way);
      const isNamed = isAvenue && (crossing / step + index) % nameEvery === 0;
      if (isNamed) write(streetName(index, isUpright), ...way[1]!, COLORS.streetName, isUpright);
    }
  };
  columns.forEach((column) => drawRoad(column, true, rows));
  rows.forEach((row) => drawRoad(row, false, columns));

  if (RIVER_EVERY * scale >= LEAST_GAP * 2) {
    for (const river of riversAround(middleV, reach)) {
      const course = Array.from({ length: 25 }, (_, index) => middleU + reach * (index / 12 - 1));
      paths.river += trace(course.map((u) => [u, river(u)]));
    }
  }

  const width = step > 1 ? COARSE_STREET : Math.max(3, Math.min(18, gap * 0.12));
  const shapes: Shape[] = [
    { path: `M-2-2H${TILE + 2}V${TILE + 2}H-2z`, fill: COLORS.land },
    { path: paths.houses, fill: COLORS.house },
    { path: paths.streets, stroke: COLORS.kerb, width: width + 1.5 },
    { path: paths.streets, stroke: COLORS.street, width },
    { path: paths.parks, fill: COLORS.park },
    { path: paths.ponds, fill: COLORS.water, stroke: COLORS.water, width },
    { path: paths.river, stroke: COLORS.water, width: Math.max(3, RIVER_WIDTH * scale) },
    { path: paths.avenues, stroke: COLORS.avenueKerb, width: width * 1.4 + 2 },
    { path: paths.avenues, stroke: COLORS.avenue, width: width * 1.4 },
  ];
  return { shapes: shapes.filter(({ path }) => path), labels };
}
