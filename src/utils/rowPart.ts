// The widths of equal parts that fill a row. Phones add widths inexactly, and the last part of a completely full row
// could wrap, so a tiny rest of the row stays empty.

/** The width of a part in px. */
export const rowPart = (width: number, count: number) => Math.floor(width / count);

/** The width of a part in percent, for a row of unknown width. "50%" and "25%" are exact and can be written directly. */
export const rowShare = (count: number) => `${99.95 / count}%` as const;
