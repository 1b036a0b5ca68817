// Puts places of the town's grid on one tile of the map.
import { scaleOf, type Spot } from '../../../src/platform/map/projection';
import { cornerOf, sideOf, type Tile } from '../../../src/platform/map/sheet';

import { AVENUE, bend, type Corner, STREET, unbend } from './plan';

/** The streets that are shown, by their numbers. Far away only the avenues are, or every fifth of these. */
export interface Grid {
  step: number;
  /** Units between two streets. */
  gap: number;
  columns: readonly number[];
  rows: readonly number[];
}

const LEAST_GAP = 26;

export class TilePen {
  /** Units on a side, about as many as the px at which phones show a tile. */
  readonly size: number;
  /** Units for each metre. */
  readonly scale: number;
  /** The middle of the tile on the grid. */
  readonly middle: Corner;
  /** How far around it the grid may show, in metres. */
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

  /** The grid on the tile and so many units around it. */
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
