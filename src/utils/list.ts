/** Of one fixed language: the phone's own would put Chinese names before or after Latin ones. */
const collator = new Intl.Collator('en');

const textOf = (item: unknown, key: string) =>
  String((item as Record<string, unknown> | null | undefined)?.[key] ?? '');

/** Sorts the list itself by the text of one member. */
export const listSort = <Item>(list: Item[], key: string) =>
  list.sort((a, b) => collator.compare(textOf(a, key), textOf(b, key)));

export const rangeAZ = () => [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];

/** What the server knows a row by; "" when it has nothing of its own. */
export function identityOf(row: unknown): string {
  const { key, id, _id, number } = Object(row) as Record<string, unknown>;
  return String([key, id, _id, number].find((own) => own !== undefined && own !== '') ?? '');
}

/** A key for each row, the same wherever the row is in the list. Rows that share a name are numbered. */
export function keysOf<Row>(rows: readonly Row[], identify: (row: Row) => unknown = identityOf) {
  const seen = new Map<string, number>();
  return rows.map((row) => {
    const identity = String(identify(row) ?? '') || JSON.stringify(row);
    const count = seen.get(identity) ?? 0;
    seen.set(identity, count + 1);
    return count ? `${identity}#${count}` : identity;
  });
}

/**
 * The rows of a further page that are not in the list yet: rows that arrive at its top push others into the next page.
 * Null if that is unclear, since rows without a name of their own look like known ones.
 */
export function newRowsOf<Row>(
  page: readonly Row[],
  known: readonly Row[],
  identify: (row: Row) => unknown = identityOf,
) {
  const names = page.map(identify);
  if (names.every(Boolean) && new Set(names).size === page.length) {
    const held = new Set(known.map(identify));
    return page.filter((_row, index) => !held.has(names[index]));
  }
  const last = new Set(known.slice(-page.length).map((row) => JSON.stringify(row)));
  return page.some((row) => last.has(JSON.stringify(row))) ? null : page;
}

/** Rows that tell the same as known ones are those themselves, so that nobody draws them anew. */
export function sameRowsOf<Row>(page: readonly Row[], known: readonly Row[]) {
  const held = new Map(known.map((row) => [JSON.stringify(row), row]));
  return page.map((row) => held.get(JSON.stringify(row)) ?? row);
}
