export interface Shape {
  /** SVG path text. */
  path: string;
  fill?: string;
  stroke?: string;
  /** Of the stroke. */
  width?: number;
}

export interface DrawingProps {
  shapes: readonly Shape[];
  /** Side of the square on which is drawn; without it, the whole of the parent. */
  size?: number;
}
