// How the grid of styles is cut into rows, and where its scroll bar stands.
const LEAST_PER_ROW = 4;
/** How far the bar can go. */
export const BAR_WAY = 25;

export const perRowOf = (count: number) => Math.max(LEAST_PER_ROW, Math.ceil(count / 2));

/** Up to eight styles stand in rows of four; more of them in two rows, which scroll together. */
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
