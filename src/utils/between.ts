/** The value, held within the limits. */
export const between = (value: number, least: number, most: number) =>
  Math.max(least, Math.min(most, value));
