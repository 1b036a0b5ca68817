// The streets and rivers of the map. They cover the whole world and are calculated from the position, so that a place
// always looks the same. The streets form a grid, in metres, which is bent afterwards.
import type { Spot } from '../../../src/platform/map/projection';

/** Metres between two streets. */
export const STREET = 120;
/** Every fifth street is an avenue. */
export const AVENUE = 5;
/** Metres between two rivers. */
export const RIVER_EVERY = 27_000;
/** The largest distance between a river and its straight line, in metres. */
const RIVER_SWAY = 6000;

/** A random number from 0 to 1 that is always the same for the same seeds, which are whole numbers. */
export function chance(...seeds: number[]) {
  let hash = 0x5bd1e995;
  for (const seed of seeds) {
    hash = Math.imul(hash ^ seed, 0x85ebca6b);
    hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  }
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

/** A position on the grid before it is bent, in metres. */
export type Corner = readonly [u: number, v: number];

export const bend = ([u, v]: Corner): Spot => ({
  x: u + 60 * Math.sin(v / 640) + 420 * Math.sin(v / 5200 + 1) + 5000 * Math.sin(v / 81_000),
  y: v + 50 * Math.sin(u / 720) + 380 * Math.sin(u / 6100 + 2) + 4000 * Math.sin(u / 93_000),
});

export function unbend({ x, y }: Spot): Corner {
  let [u, v] = [x, y];
  for (let turn = 0; turn < 8; turn++) {
    const bent = bend([u, v]);
    u += x - bent.x;
    v += y - bent.y;
  }
  return [u, v];
}

/** The position of a street. The distances between streets differ a little. */
export const lineAt = (index: number) => (index + (chance(index) - 0.5) * 0.5) * STREET;

/**
 * Whether a street exists between two crossings. Some parts of small streets are missing, which makes blocks of
 * different shapes. `step` is the difference between the numbers of two shown streets.
 */
export const hasStreet = (index: number, isUpright: boolean, crossing: number, step: number) =>
  index % (step * AVENUE) === 0 || chance(index, crossing, isUpright ? 5 : 6) >= 0.2;

/** The rivers near a position. Each is a function that returns `v` for `u`. */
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
