// Calculates the rows of the style grid, and the position of its scroll bar.
const LEAST_PER_ROW = 4;
/** Greatest offset of the scroll bar, in px. */
export const BAR_WAY = 25;

export const perRowOf = (count: number) => Math.max(LEAST_PER_ROW, Math.ceil(count / 2));

/** Up to eight styles are in rows of four. More styles are in two longer rows, which scroll together. */
export function rowsOf<Item>(items: readonly Item[]): Item[][] {
  const perRow = perRowOf(items.length);
  const count = Math.ceil(items.length / perRow);
  return Array.from({ length: count }, (_, row) => items.slice(row * perRow, (row + 1) * perRow));
}

export function barOffset(scrolled: number, perRow: number, tileWidth: number) {
  const x = Math.floor(scrolled);
  if (x <= 0) return 0;
  const way = (perRow - LEAST_PER_ROW - 1) * tileWidth;
  const share = way > 0 ? Math.min(1, x / way) : 1;
  return Math.round(BAR_WAY * share * 1000) / 1000;
}
