// Converts positions on the town's grid into positions on one tile of the map.
import { scaleOf, type Spot } from '../../../src/platform/map/projection';
import { cornerOf, sideOf, type Tile } from '../../../src/platform/map/sheet';

import { AVENUE, bend, type Corner, STREET, unbend } from './plan';

/** The numbers of the shown streets. At a low zoom only the avenues are shown, or only every fifth avenue. */
export interface Grid {
  step: number;
  /** Units between two shown streets. */
  gap: number;
  columns: readonly number[];
  rows: readonly number[];
}

const LEAST_GAP = 26;

export class TilePen {
  /** The side of the tile in units. A unit is about one px on the screen. */
  readonly size: number;
  /** Units per metre. */
  readonly scale: number;
  /** The middle of the tile on the grid. */
  readonly middle: Corner;
  /** Streets within this distance of the middle can be on the tile. In metres. */
  readonly reach: number;
  private readonly corner: Spot;

  constructor(tile: Tile) {
    const side = sideOf(tile);
    this.scale = scaleOf(tile.zoom);
    this.size = side * this.scale;
    this.corner = cornerOf(tile);
    this.middle = unbend({ x: this.corner.x + side / 2, y: this.corner.y + side / 2 });
    this.reach = side * 0.75 + STREET;
  }

  /** The streets on the tile, and within a margin around it. The margin is in units. */
  grid(margin = 0): Grid {
    let step = 1;
    while (STREET * step * this.scale < LEAST_GAP) step *= AVENUE;
    const reach = this.reach + margin / this.scale;
    const [columns, rows] = this.middle.map((at) => {
      const first = Math.floor((at - reach) / STREET / step);
      const last = Math.ceil((at + reach) / STREET / step);
      return Array.from({ length: last - first + 1 }, (_, index) => (first + index) * step);
    }) as [number[], number[]];
    return { step, gap: STREET * step * this.scale, columns, rows };
  }

  place(at: Corner): Spot {
    const { x, y } = bend(at);
    return { x: (x - this.corner.x) * this.scale, y: (y - this.corner.y) * this.scale };
  }

  line(corners: readonly Corner[]) {
    const steps = corners.map((corner) => {
      const { x, y } = this.place(corner);
      return `${x.toFixed(1)} ${y.toFixed(1)}`;
    });
    return `M${steps.join('L')}`;
  }

  area(left: number, top: number, right: number, bottom: number) {
    const corners: Corner[] = [
      [left, top],
      [right, top],
      [right, bottom],
      [left, bottom],
    ];
    return `${this.line(corners)}z`;
  }
}
