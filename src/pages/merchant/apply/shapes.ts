// The shapes of the drawing tools as SVG paths, from the point where the finger went down to where it is now.
export interface Point {
  x: number;
  y: number;
}

export type Tool = 'line' | 'rectangle' | 'ellipse' | 'arrow';

export function rectangle(from: Point, to: Point) {
  const [left, top] = [Math.min(from.x, to.x), Math.min(from.y, to.y)];
  const [width, height] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)];
  return `M${left} ${top}h${width}v${height}h${-width}z`;
}

/** The first point is the centre. */
export function ellipse(from: Point, to: Point) {
  const [across, down] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)];
  const half = `a${across} ${down} 0 1 0 `;
  return `M${from.x - across} ${from.y}${half}${2 * across} 0${half}${-2 * across} 0z`;
}

/** Length of the head's sides: longer and thicker arrows have larger heads. `size` is an index into `LINE_SIZES`. */
export function arrowHead(length: number, size: number) {
  if (length < 80 || size === 0) return Math.hypot(10, 10);
  return length < 120 || size === 1 ? Math.hypot(15, 15) : Math.hypot(25, 12.5);
}

/** The shaft widens towards a triangular head at the finger. */
export function arrow(from: Point, to: Point, size: number) {
  const back = Math.atan2(from.y - to.y, from.x - to.x);
  const side = arrowHead(Math.hypot(to.x - from.x, to.y - from.y), size);
  const corner = (turn: number, reach: number) => {
    const angle = back + turn * (Math.PI / 4);
    return `${to.x + reach * Math.cos(angle)} ${to.y + reach * Math.sin(angle)}`;
  };
  const shaft = `M${from.x} ${from.y}L${corner(-1, side / 2)}L${corner(1, side / 2)}z`;
  return `${shaft}M${to.x} ${to.y}L${corner(1, side)}L${corner(-1, side)}z`;
}
