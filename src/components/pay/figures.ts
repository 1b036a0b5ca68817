/** Amounts and codes are set in a face of their own. */
export const FIGURES = { fontFamily: 'DINPro-Medium' };

const SMALLEST = 8;

/** Widths of a digit in its own face, and in that of the texts around it, which may be bold. */
const [FIGURE, LETTER] = [0.55, 0.68];

function fittingSize(sum: string, fontSize: number, room: number, digit: number) {
  const width = [...sum].reduce((total, sign) => total + (sign > '⺀' ? 1 : digit), 0);
  return Math.max(SMALLEST, Math.min(fontSize, room / width));
}

/** A long sum is written smaller: money must not lose its last digits. `room` is its width in the narrowest window. */
export const fittingFigures = (sum: string, fontSize: number, room: number) => ({
  ...FIGURES,
  fontSize: fittingSize(sum, fontSize, room, FIGURE),
});

/** The same for a price in the face of the texts. */
export const fittingPrice = (price: string, fontSize: number, room: number) => ({
  fontSize: fittingSize(price, fontSize, room, LETTER),
});
