// The widths of equal parts that fill a row. Phones add widths up so coarsely that the last part of a row which is full
// to the brim falls to the next one, so a hair of it is left free.

/** In px, of a row this wide. */
export const rowPart = (width: number, count: number) => Math.floor(width / count);

/** For a style, where the row's width isn't known. Halves and quarters can be written as they are. */
export const rowShare = (count: number) => `${99.95 / count}%` as const;
