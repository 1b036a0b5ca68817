/** The font of amounts and codes. */
export const FIGURES = { fontFamily: 'DINPro-Medium' };

const SMALLEST = 8;

/**
 * The width of a digit, relative to the font size. The first value is for the font of amounts, the second for all other
 * texts, including bold ones.
 */
const [FIGURE, LETTER] = [0.55, 0.68];

function fittingSize(sum: string, fontSize: number, room: number, digit: number) {
  const width = [...sum].reduce((total, char) => total + (char > '⺀' ? 1 : digit), 0);
  return Math.max(SMALLEST, Math.min(fontSize, room / width));
}

/** Makes a long sum smaller, so that no digit is cut off. `room` is the width for the sum in the narrowest window. */
export const fittingFigures = (sum: string, fontSize: number, room: number) => ({
  ...FIGURES,
  fontSize: fittingSize(sum, fontSize, room, FIGURE),
});

/** The same for a price in the font of texts. */
export const fittingPrice = (price: string, fontSize: number, room: number) => ({
  fontSize: fittingSize(price, fontSize, room, LETTER),
});
