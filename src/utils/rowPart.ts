/**
 * The width of one of so many equal parts that fill a row. It is whole: phones add widths up so coarsely that the last
 * part of a full row would fall to the next one.
 */
export const rowPart = (width: number, count: number) => Math.floor(width / count);
