export type SortOrder = 'asc' | 'desc' | '';

export interface SortEntry {
  /** Without a field an entry is a plain label. */
  field?: string;
  order?: SortOrder;
  /** The entry's own orders. With an empty list, the entry has no order. */
  loop?: readonly SortOrder[];
}

const LOOP: readonly SortOrder[] = ['asc', 'desc'];

/** Returns new entries, with the pressed one in its next order. */
export const pressSortButton = <Entry extends SortEntry>(
  entries: readonly Entry[],
  pressed: number,
  loop = LOOP,
  isOnly = true,
): Entry[] =>
  entries.map((entry, index) => {
    if (index !== pressed) return isOnly ? { ...entry, order: '' } : entry;
    const orders = entry.loop ?? loop;
    const next = (orders.indexOf(entry.order ?? '') + 1) % orders.length;
    return { ...entry, order: orders[next] };
  });
