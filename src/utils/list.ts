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

/** A key for each row, the same wherever the row stands; those that share an identity are told apart by their order. */
export function keysOf<Row>(rows: readonly Row[], identify: (row: Row) => unknown = identityOf) {
  const seen = new Map<string, number>();
  return rows.map((row) => {
    const identity = String(identify(row) ?? '');
    const count = seen.get(identity) ?? 0;
    seen.set(identity, count + 1);
    return count ? `${identity}#${count}` : identity;
  });
}

/** The rows of a further page that are not there yet: a list that has grown at its top pushes some over its pages. */
export function newRowsOf<Row>(
  page: readonly Row[],
  known: readonly Row[],
  identify: (row: Row) => unknown = identityOf,
) {
  const identities = page.map(identify);
  // Rows that the server itself can't tell apart are all kept.
  if (new Set(identities).size < page.length) return page;
  const held = new Set(known.map(identify));
  return page.filter((_row, index) => !identities[index] || !held.has(identities[index]));
}

/** Rows that tell the same as known ones are those themselves, so that nobody draws them anew. */
export function sameRowsOf<Row>(page: readonly Row[], known: readonly Row[]) {
  const held = new Map(known.map((row) => [JSON.stringify(row), row]));
  return page.map((row) => held.get(JSON.stringify(row)) ?? row);
}
