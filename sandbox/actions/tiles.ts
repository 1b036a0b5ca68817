// The tiles of the map, by zoom, column and row, in two layers.
import { TILE } from '../../src/platform/map/sheet';
import { type Call, type Pages, Reply } from '../server/protocol';
import { pathOf } from '../server/request';
import { drawGround } from '../world/town/ground';
import { drawNames } from '../world/town/names';
import { TilePen } from '../world/town/TilePen';

/**
 * The keys must be the same as the layer names in the pattern of drawTile, because the matched
 * name is used as a key without another check.
 */
const LAYERS = { ground: drawGround, names: drawNames };

export const pages: Pages = { '/tiles/': drawTile };

function drawTile({ request }: Call) {
  // Only digits pass, so the conversion below cannot give NaN or a negative number; any other path
  // ends in a 404.
  const found = /^\/tiles\/(ground|names)\/(\d+)\/(\d+)\/(\d+)\.svg$/.exec(pathOf(request));
  if (!found) return new Reply('', 'text/plain', 404);
  const [zoom, column, row] = found.slice(2).map(Number) as [number, number, number];
  const pen = new TilePen({ zoom, column, row });
  const drawing = LAYERS[found[1] as keyof typeof LAYERS](pen, zoom);
  const markup =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${TILE}" height="${TILE}" ` +
    `viewBox="0 0 ${pen.size} ${pen.size}">${drawing}</svg>`;
  // Browsers may keep a tile for 86400 seconds, one day, so a changed drawing can appear that much
  // later.
  return new Reply(markup, 'image/svg+xml', 200, { 'Cache-Control': 'public, max-age=86400' });
}
