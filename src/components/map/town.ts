// The plan of the town that the map shows wherever one looks. All of it follows from the place alone, so a spot always
// looks the same. Streets are laid out on a grid, in metres, and then bent.
import type { Spot } from './projection';

/** Metres between two streets. */
export const STREET = 120;
export const RIVER_EVERY = 27_000;
/** How far a river may leave its row. */
const RIVER_SWAY = 6000;

const STREET_NAMES =
  '人民 解放 中山 建设 和平 新华 文化 光明 长宁 复兴 滨江 学院 青年 友谊 延安 朝阳 湖滨 花园'.split(
    ' ',
  );
const PARK_NAMES = '静湖 银杏 百花 望江 青松 月季 樱花 荷塘'.split(' ');

const pick = (names: readonly string[], share: number) => names[Math.floor(share * names.length)]!;

/** A number from 0 to 1 that belongs to whole numbers. */
export function chance(...seeds: number[]) {
  let hash = 0x5bd1e995;
  for (const seed of seeds) {
    hash = Math.imul(hash ^ seed, 0x85ebca6b);
    hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  }
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

export const bend = (u: number, v: number): Spot => ({
  x: u + 60 * Math.sin(v / 640) + 420 * Math.sin(v / 5200 + 1) + 5000 * Math.sin(v / 81_000),
  y: v + 50 * Math.sin(u / 720) + 380 * Math.sin(u / 6100 + 2) + 4000 * Math.sin(u / 93_000),
});

/** The place on the grid that was bent to a spot. */
export function unbend({ x, y }: Spot): [u: number, v: number] {
  let [u, v] = [x, y];
  for (let turn = 0; turn < 8; turn++) {
    const bent = bend(u, v);
    u += x - bent.x;
    v += y - bent.y;
  }
  return [u, v];
}

/** No two streets are equally far apart. */
export const lineAt = (index: number) => (index + (chance(index) - 0.5) * 0.5) * STREET;

export const streetName = (index: number, isUpright: boolean) =>
  pick(STREET_NAMES, chance(index, isUpright ? 1 : 2)) + (isUpright ? '路' : '大道');
export const parkName = (column: number, row: number) =>
  `${pick(PARK_NAMES, chance(column, row, 3))}公园`;

/** The courses of the rivers that may cross a part of the grid: each gives its row for a column. */
export function riversAround(v: number, reach: number) {
  const first = Math.ceil((v - reach - RIVER_SWAY) / RIVER_EVERY);
  const last = Math.floor((v + reach + RIVER_SWAY) / RIVER_EVERY);
  return Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => {
    const river = first + index;
    return (u: number) =>
      (river + 0.17) * RIVER_EVERY +
      900 * Math.sin(u / 2600 + river) +
      260 * Math.sin(u / 900 + 2 * river);
  });
}
