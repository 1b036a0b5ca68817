/** Amounts and codes are set in a face of their own. */
export const FIGURES = { fontFamily: 'DINPro-Medium' };

const SMALLEST = 8;

/** A long sum is written smaller: money must not lose its last digits. `room` is its width in the narrowest window. */
export function fittingFigures(sum: string, fontSize: number, room: number) {
  const width = [...sum].reduce((total, sign) => total + (sign > '⺀' ? 1 : 0.55), 0);
  return { ...FIGURES, fontSize: Math.max(SMALLEST, Math.min(fontSize, room / width)) };
}
