// Icons for the tab bar and messages, which are shown before any screen has loaded.
import { frameGlyphs } from '../frameGlyphs';
import type { IconSet } from '../types';
import { TabIcons } from './diy/tabs';
import { box, glyph, HOLES, path, plain } from './glyph';

/** One of four tiles; `frame` makes it smaller by that width on each side. */
const tile = (x: number, y: number, frame = 0) =>
  box(x + frame, y + frame, 8.6 - 2 * frame, 8.6 - 2 * frame, 2.4 - 0.9 * frame);
const TILES = [
  [2.4, 2.4],
  [13, 2.4],
  [2.4, 13],
  [13, 13],
] as const;

export const FrameIcons: IconSet = {
  ...TabIcons,
  ...plain(frameGlyphs),
  // Tiles, frames on their edges.
  'icon-fenlei': glyph(
    path(TILES.map(([x, y]) => tile(x, y, 0.5)).join(''), '#FFD833'),
    path(TILES.map(([x, y]) => tile(x, y) + tile(x, y, 1.7)).join(''), '#44454A', HOLES),
  ),
};
