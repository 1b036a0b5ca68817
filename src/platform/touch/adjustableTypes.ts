export interface Adjustable {
  min: number;
  max: number;
  now: number;
  /** What a screen reader says instead of the number. */
  text?: string;
  /** Moves the value by one step: up (1) or down (-1). */
  onStep(way: 1 | -1): void;
}
