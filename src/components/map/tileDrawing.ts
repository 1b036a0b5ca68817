// Draws one square of the map.
import { tint } from '@/app/look';
import type { Shape } from '@/platform/drawing/drawingTypes';

import { type Corner, type Label, TILE, TilePen } from './TilePen';
import { chance, lineAt, parkName, RIVER_EVERY, riversAround, STREET, streetName } from './town';

export interface TileDrawing {
  shapes: Shape[];
  labels: Label[];
}

/** The streets that are shown, by their numbers. Far away only every fifth is, or every fifth of these. */
interface Grid {
  step: number;
  /** Px between two streets. */
  gap: number;
  columns: readonly number[];
  rows: readonly number[];
}

const COLORS = {
  land: '#f6f4ef',
  house: '#eae6dd',
  park: '#cfe8c4',
  water: '#a9d4f2',
  street: tint.white,
  kerb: '#dfd9ce',
  avenue: '#ffe9a8',
  avenueKerb: '#ecc968',
  parkName: '#4d8a45',
  streetName: '#6b6455',
};

const STEP = 5;
const LEAST_GAP = 26;
const HOUSES_FROM = 60;
/** Width of a street when its neighbours are not shown. */
const COARSE_STREET = 3.5;
const RIVER_WIDTH = 170;
const LEAST_RIVER_GAP = 150;
/** Share of the blocks. */
const PARKS = 0.035;
/** Px between two names of a street. */
const NAME_GAP = 280;

export function drawTile(zoom: number, column: number, row: number): TileDrawing {
  const pen = new TilePen(zoom, column, row);
  const grid = gridOf(pen);
  const { houses, parks, ponds } = drawBlocks(pen, grid);
  const { streets, avenues } = drawRoads(pen, grid);
  const width =
    grid.step > 1 ? COARSE_STREET : Math.max(COARSE_STREET, Math.min(18, grid.gap * 0.12));
  const shapes: Shape[] = [
    { path: `M-2-2H${TILE + 2}V${TILE + 2}H-2z`, fill: COLORS.land },
    { path: houses, fill: COLORS.house },
    { path: streets, stroke: COLORS.kerb, width: width + 1.5 },
    { path: streets, stroke: COLORS.street, width },
    { path: parks, fill: COLORS.park },
    { path: ponds, fill: COLORS.water, stroke: COLORS.water, width },
    { path: drawRivers(pen), stroke: COLORS.water, width: Math.max(3, RIVER_WIDTH * pen.scale) },
    { path: avenues, stroke: COLORS.avenueKerb, width: width * 1.4 + 2 },
    { path: avenues, stroke: COLORS.avenue, width: width * 1.4 },
  ];
  return { shapes: shapes.filter(({ path }) => path), labels: pen.labels };
}

function gridOf({ scale, middle, reach }: TilePen): Grid {
  let step = 1;
  while (STREET * step * scale < LEAST_GAP) step *= STEP;
  const [columns, rows] = middle.map((at) => {
    const first = Math.floor((at - reach) / STREET / step);
    const last = Math.ceil((at + reach) / STREET / step);
    return Array.from({ length: last - first + 1 }, (_, index) => (first + index) * step);
  }) as [number[], number[]];
  return { step, gap: STREET * step * scale, columns, rows };
}

function drawBlocks(pen: TilePen, { step, gap, columns, rows }: Grid) {
  const paths = { houses: '', parks: '', ponds: '' };
  const hasHouses = step === 1 && gap >= HOUSES_FROM;
  for (const column of columns) {
    for (const row of rows) {
      const [left, top] = [lineAt(column), lineAt(row)];
      const [width, height] = [lineAt(column + step) - left, lineAt(row + step) - top];
      const part = (x: number, y: number, wide: number, high: number) =>
        pen.area(
          left + width * x,
          top + height * y,
          left + width * (x + wide),
          top + height * (y + high),
        );
      if (chance(column, row) < PARKS) {
        paths.parks += part(0, 0, 1, 1);
        if (chance(column, row, 1) < 0.5) paths.ponds += part(0.2, 0.55, 0.5, 0.3);
        const middle = [left + width / 2, top + height * 0.35] as const;
        pen.write(parkName(column, row), middle, COLORS.parkName);
      } else if (hasHouses) {
        for (const [index, [x, y]] of HOUSE_CORNERS.entries()) {
          const size = 0.26 + 0.14 * chance(column, row, index);
          paths.houses += part(x ? 0.9 - size : 0.1, y ? 0.9 - size : 0.1, size, size);
        }
      }
    }
  }
  return paths;
}

/** Each block has a house in every corner. */
const HOUSE_CORNERS = [
  [0, 0],
  [1, 0],
  [0, 1],
  [1, 1],
] as const;

function drawRoads(pen: TilePen, { step, gap, columns, rows }: Grid) {
  const paths = { streets: '', avenues: '' };
  const nameEvery = Math.ceil(NAME_GAP / gap);
  const draw = (index: number, isUpright: boolean, crossing: number) => {
    const isAvenue = index % (step * STEP) === 0;
    // Here and there a small street ends, which makes blocks of many forms.
    if (!isAvenue && chance(index, crossing, isUpright ? 5 : 6) < 0.2) return;
    const at = lineAt(index);
    const [start, end] = [lineAt(crossing), lineAt(crossing + step)];
    const middle = (start + end) / 2;
    const way = [start, middle, end].map((to): Corner => (isUpright ? [at, to] : [to, at]));
    paths[isAvenue ? 'avenues' : 'streets'] += pen.line(way);
    const isNamed = isAvenue && (crossing / step + index) % nameEvery === 0;
    if (isNamed) pen.write(streetName(index, isUpright), way[1]!, COLORS.streetName, isUpright);
  };
  for (const column of columns) for (const row of rows) draw(column, true, row);
  for (const row of rows) for (const column of columns) draw(row, false, column);
  return paths;
}

function drawRivers(pen: TilePen) {
  const { middle, reach, scale } = pen;
  if (RIVER_EVERY * scale < LEAST_RIVER_GAP) return '';
  const columns = Array.from({ length: 25 }, (_, index) => middle[0] + reach * (index / 12 - 1));
  return riversAround(middle[1], reach)
    .map((river) => pen.line(columns.map((column) => [column, river(column)])))
    .join('');
}
