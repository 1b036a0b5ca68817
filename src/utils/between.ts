/** The value, or the limit that it has passed. */
export const between = (value: number, least: number, most: number) =>
  Math.max(least, Math.min(most, value));
