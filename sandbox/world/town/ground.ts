// Draws the lower layer of a map tile: blocks, water and streets.
import { parks } from './landmarks';
import { AVENUE, chance, type Corner, hasStreet, lineAt, RIVER_EVERY, riversAround } from './plan';
import type { Grid, TilePen } from './TilePen';

const COLORS = {
  land: '#f6f4ef',
  house: '#eae6dd',
  park: '#cfe8c4',
  water: '#a9d4f2',
  street: '#ffffff',
  kerb: '#dfd9ce',
  avenue: '#ffe9a8',
  avenueKerb: '#ecc968',
};

/**
 * Units between two streets; in narrower blocks the houses are left out.
 */
const HOUSES_FROM = 60;
/** The width of a street at a low zoom, which shows only some of the streets. */
const COARSE_STREET = 3.5;
const RIVER_WIDTH = 170;
const LEAST_RIVER_GAP = 150;
/** The part of the blocks that are green. */
const GREEN = 0.035;
/** From the middle of a named park to its edge, in metres. */
const PARK = 130;
const LEAST_PARK = 5;

export function drawGround(pen: TilePen) {
  const grid = pen.grid();
  const { houses, green, ponds } = drawBlocks(pen, grid);
  const { streets, avenues } = drawRoads(pen, grid);
  // A street takes 12% of the gap, but at least 3.5 and at most 18 units: a gap of 60 gives 7.2,
  // and from 150 on it stays 18.
  const width =
    grid.step > 1 ? COARSE_STREET : Math.max(COARSE_STREET, Math.min(18, grid.gap * 0.12));
  // An empty path gives an empty string, so that no useless element gets into the tile.
  const line = (path: string, color: string, thickness: number, fill = 'none') =>
    path &&
    `<path d="${path}" fill="${fill}" stroke="${color}" stroke-width="${thickness.toFixed(1)}"/>`;
  const area = (path: string, color: string) => path && `<path d="${path}" fill="${color}"/>`;
  // The order makes the map. The wider kerb lies under the street and shows 0.75 units on each
  // side. Parks and water cover the streets, and the avenues come last, so they cross rivers like
  // bridges.
  return [
    `<rect width="100%" height="100%" fill="${COLORS.land}"/>`,
    area(houses, COLORS.house),
    '<g stroke-linecap="round" stroke-linejoin="round">',
    line(streets, COLORS.kerb, width + 1.5),
    line(streets, COLORS.street, width),
    area(green + drawParks(pen), COLORS.park),
    line(ponds, COLORS.water, width, COLORS.water),
    line(drawRivers(pen), COLORS.water, Math.max(3, RIVER_WIDTH * pen.scale)),
    line(avenues, COLORS.avenueKerb, width * 1.4 + 2),
    line(avenues, COLORS.avenue, width * 1.4),
    '</g>',
  ].join('');
}

/**
 * Collects all blocks of one kind in one path, so that each kind needs a single element.
 */
function drawBlocks(pen: TilePen, { step, gap, columns, rows }: Grid) {
  const paths = { houses: '', green: '', ponds: '' };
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
      if (chance(column, row) < GREEN) {
        paths.green += part(0, 0, 1, 1);
        if (chance(column, row, 1) < 0.5) paths.ponds += part(0.2, 0.55, 0.5, 0.3);
      } else if (hasHouses) {
        for (const [index, [x, y]] of HOUSE_CORNERS.entries()) {
          // While chance stays between 0 and 1, a house takes at most 0.4 of the block. Two
          // neighbours then end at 0.1 + 0.4 and start at 0.9 - 0.4, so they touch but don't
          // overlap.
          const size = 0.26 + 0.14 * chance(column, row, index);
          paths.houses += part(x ? 0.9 - size : 0.1, y ? 0.9 - size : 0.1, size, size);
        }
      }
    }
  }
  return paths;
}

/** A block has a house in each corner. */
const HOUSE_CORNERS = [
  [0, 0],
  [1, 0],
  [0, 1],
  [1, 1],
] as const;

function drawParks(pen: TilePen) {
  if (PARK * pen.scale < LEAST_PARK) return '';
  // PARK is added because a park whose middle is off the tile can still reach into it.
  const isNear = (corner: Corner) =>
    corner.every((at, axis) => Math.abs(at - pen.middle[axis]!) < pen.reach + PARK);
  return parks
    .filter(({ at }) => isNear(at))
    .map(({ at: [u, v] }) => pen.area(u - PARK, v - PARK, u + PARK, v + PARK))
    .join('');
}

function drawRoads(pen: TilePen, { step, columns, rows }: Grid) {
  const paths = { streets: '', avenues: '' };
  // Draws one piece of a street, up to the next shown crossing. The extra point halfway lets the
  // piece follow the bend that the pen applies.
  const draw = (index: number, isUpright: boolean, crossing: number) => {
    if (!hasStreet(index, isUpright, crossing, step)) return;
    const at = lineAt(index);
    const [start, end] = [lineAt(crossing), lineAt(crossing + step)];
    const way = [start, (start + end) / 2, end].map((to): Corner =>
      isUpright ? [at, to] : [to, at],
    );
    // Of the shown streets, one in AVENUE is an avenue, at each step. Negative numbers work too,
    // as -0 equals 0 here.
    paths[index % (step * AVENUE) === 0 ? 'avenues' : 'streets'] += pen.line(way);
  };
  for (const column of columns) for (const row of rows) draw(column, true, row);
  for (const row of rows) for (const column of columns) draw(row, false, column);
  return paths;
}

function drawRivers(pen: TilePen) {
  const { middle, reach, scale } = pen;
  if (RIVER_EVERY * scale < LEAST_RIVER_GAP) return '';
  // The 25 points run evenly from middle - reach (index 0) over the middle (index 12) to middle +
  // reach (index 24), so a river crosses the whole tile.
  const columns = Array.from({ length: 25 }, (_, index) => middle[0] + reach * (index / 12 - 1));
  return riversAround(middle[1], reach)
    .map((river) => pen.line(columns.map((column) => [column, river(column)])))
    .join('');
}
