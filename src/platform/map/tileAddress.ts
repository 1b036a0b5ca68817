// The addresses of a tile's pictures: one for each layer of the map, the lowest first.
import { mapSettings } from '../mapSettings';
import type { Tile } from './sheet';

/** Map services with several servers number them from 0. */
const SERVERS = 8;

export const tileAddresses = ({ zoom, column, row }: Tile): string[] =>
  mapSettings.tiles.map((address) =>
    address
      .replace('{x}', String(column))
      .replace('{y}', String(row))
      .replace('{z}', String(zoom))
      .replace('{s}', String((column + row) % SERVERS)),
  );
