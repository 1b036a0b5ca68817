// Chooses the tiles to show: those for the current view, and others that replace them while they load.
import type { Size } from '@/utils/picture';

import type { MapSight } from './MapCamera';
import { scaleOf, type Spot, WORLD } from './projection';

export interface Tile {
  zoom: number;
  column: number;
  row: number;
}

export interface Sheet {
  /** The spot from which all positions on the sheet are measured, and the zoom at which the sheet is not scaled. */
  base: MapSight;
  /** Zoom of the tiles for the current view. */
  zoom: number;
  /** The tiles for the current view, and coarser ones below them. */
  inSight: readonly Tile[];
  /** Tiles that are no longer in sight, the latest last. */
  left: readonly Tile[];
}

/** Side of a tile in px. */
export const TILE = 256;
/** There are no finer tiles: at a higher zoom these are enlarged. */
const FINEST = 18;
/** In zoom steps: how much coarser or finer a tile may be to replace others while they load. */
const STAND_IN = 2;
/** How many tiles are kept when they are no longer in sight. */
const KEPT = 40;
/** In px: farther from the base, positions would become inexact. */
const REACH = 100_000;

export const keyOf = ({ zoom, column, row }: Tile) => `${zoom}/${column}/${row}`;

export const sideOf = ({ zoom }: Pick<Tile, 'zoom'>) => WORLD / 2 ** zoom;

export const cornerOf = (tile: Tile): Spot => ({
  x: tile.column * sideOf(tile) - WORLD / 2,
  y: tile.row * sideOf(tile) - WORLD / 2,
});

/** The zoom of the coarsest tiles that need not be enlarged. */
const zoomFor = (zoom: number) =>
  Math.min(FINEST, Math.ceil(Math.log2((WORLD * scaleOf(zoom)) / TILE)));

function tilesIn({ x, y, zoom: sightZoom }: MapSight, size: Size, zoom: number): Tile[] {
  const side = sideOf({ zoom });
  const range = (middle: number, length: number) => {
    const half = length / 2 / scaleOf(sightZoom);
    const first = Math.max(0, Math.floor((middle + WORLD / 2 - half) / side));
    const last = Math.min(2 ** zoom - 1, Math.floor((middle + WORLD / 2 + half) / side));
    return Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index);
  };
  const columns = range(x, size.width);
  return range(y, size.height).flatMap((row) => columns.map((column) => ({ zoom, column, row })));
}

/** The sheet for a part of the map. Returns `last` itself if its tiles are still the right ones. */
export function sheetFor(sight: MapSight, size: Size, last: Sheet | null): Sheet {
  const { x, y } = sight;
  const zoom = zoomFor(sight.zoom);
  const isNear =
    last !== null &&
    Math.hypot(last.base.x - x, last.base.y - y) * Math.max(scaleOf(sight.zoom), 1) < REACH;
  const inSight = [...tilesIn(sight, size, zoom - STAND_IN), ...tilesIn(sight, size, zoom)];
  const keys = new Set(inSight.map(keyOf));
  const isSeen = (tile: Tile) => keys.has(keyOf(tile));
  if (isNear && last.inSight.length === inSight.length && last.inSight.every(isSeen)) return last;

  const left = [...(last?.left ?? []), ...(last?.inSight ?? [])].filter(
    (tile) => !isSeen(tile) && Math.abs(tile.zoom - zoom) <= STAND_IN,
  );
  const base = isNear ? last.base : { x, y, zoom: sight.zoom };
  return { base, zoom, inSight, left: left.slice(-KEPT) };
}
