// Puts places of the town's grid on one square of the map.
import { scaleOf, type Spot } from './projection';
import { bend, STREET, unbend } from './town';

/** Side of a square in px. */
export const TILE = 256;

export type Corner = readonly [u: number, v: number];

export interface Label extends Spot {
  text: string;
  /** Written downwards, along its street. */
  isUpright: boolean;
  color: string;
}

export class TilePen {
  readonly labels: Label[] = [];
  /** Px for each metre. */
  readonly scale: number;
  /** The middle of the square on the grid, and how far around it the grid may show. */
  readonly middle: Corner;
  readonly reach: number;
  private readonly corner: Spot;

  constructor(zoom: number, column: number, row: number) {
    this.scale = scaleOf(zoom);
    const side = TILE / this.scale;
    this.corner = { x: column * side, y: row * side };
    this.middle = unbend({ x: this.corner.x + side / 2, y: this.corner.y + side / 2 });
    this.reach = side * 0.75 + STREET;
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

  /** Each label belongs to the one square in which it stands. */
  write(text: string, at: Corner, color: string, isUpright = false) {
    const { x, y } = this.place(at);
    if (x < 0 || y < 0 || x >= TILE || y >= TILE) return;
    this.labels.push({ ...bend(...at), text, color, isUpright });
  }

  private place(at: Corner): Spot {
    const { x, y } = bend(...at);
    return { x: (x - this.corner.x) * this.scale, y: (y - this.corner.y) * this.scale };
  }
}
