/** Of one fixed language: the phone's own would put Chinese names before or after Latin ones. */
const collator = new Intl.Collator('en');

const textOf = (item: unknown, key: string) =>
  String((item as Record<string, unknown> | null | undefined)?.[key] ?? '');

/** The server leaves empty lists out, or sends an empty record for them. */
export const asList = <Item>(list: readonly Item[] | null | undefined): Item[] =>
  Array.isArray(list) ? list : [];

/** Sorts the list itself by the text of one member. */
export const listSort = <Item>(list: Item[], key: string) =>
  list.sort((a, b) => collator.compare(textOf(a, key), textOf(b, key)));

export const rangeAZ = () => [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];
