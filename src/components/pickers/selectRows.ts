// The rows that a select list shows for a search text, and the row that each letter leads to.
import type { ReactNode } from 'react';

import { listSort, rangeAZ } from '@/utils/list';

export interface Section<Entry> {
  title: string;
  data: Entry[];
}

/** The name of a field of the entry, or a function that returns a text or an element. */
export type EntryValue<Entry> = string | ((entry: Entry, position: number) => ReactNode);

export interface RowRules<Entry> {
  /** The main text of a row. */
  left?: EntryValue<Entry>;
  right?: EntryValue<Entry>;
  /** Returns true for the entries to show. If missing, the texts of the rows are searched. */
  filter?: (text: string, entry: Entry, position: number) => boolean;
  /** `key` is the name of the field whose first letter leads to the row. */
  guide?: { key: string; group?: Record<string, number> } | null;
}

export interface EntryRow<Entry> {
  entry: Entry;
  /** The position among the shown rows. */
  position: number;
  left: ReactNode;
  right: ReactNode;
}

export type SelectRow<Entry> = { title: string } | EntryRow<Entry>;

function valueOf<Entry>(entry: Entry, position: number, value?: EntryValue<Entry>): ReactNode {
  if (typeof value === 'function') return value(entry, position);
  return (value && (entry as Record<string, ReactNode>)[value]) || '';
}

const isText = (value: ReactNode) => typeof value === 'string' || typeof value === 'number';

/** An entry without texts is always shown. */
function matches<Entry>(entry: Entry, position: number, text: string, rules: RowRules<Entry>) {
  if (rules.filter) return rules.filter(text, entry, position);
  const { left, right } = rules;
  const words = [valueOf(entry, position, left), valueOf(entry, position, right)].filter(isText);
  return words.join('') === '' || words.join('').includes(text);
}

function entryRows<Entry>(
  entries: readonly Entry[],
  text: string,
  rules: RowRules<Entry>,
  first = 0,
): EntryRow<Entry>[] {
  const kept = entries.filter((entry, position) => matches(entry, position, text, rules));
  // `filter` has returned a copy, so sorting does not change the caller's list.
  if (rules.guide) listSort(kept, rules.guide.key);
  return kept.map((entry, index) => ({
    entry,
    position: first + index,
    left: valueOf(entry, index, rules.left),
    right: valueOf(entry, index, rules.right),
  }));
}

export const selectRows = <Entry>(
  entries: readonly Entry[],
  text: string,
  rules: RowRules<Entry>,
): SelectRow<Entry>[] => entryRows(entries, text, rules);

/** Sections without rows are hidden. */
export function sectionRows<Entry>(
  sections: readonly Section<Entry>[],
  text: string,
  rules: RowRules<Entry>,
) {
  let count = 0;
  return sections.flatMap(({ title, data }): SelectRow<Entry>[] => {
    const rows = entryRows(data, text, rules, count);
    count += rows.length;
    return rows.length ? [{ title }, ...rows] : [];
  });
}

/** Returns the index of the row for each letter. A letter without entries leads to the row of the letter before it. */
export function guideOf<Entry>(
  rows: readonly SelectRow<Entry>[],
  { key, group }: NonNullable<RowRules<Entry>['guide']>,
) {
  const letters = group ? Object.keys(group) : rangeAZ();
  const firsts = new Map<string, number>();
  rows.forEach((row, index) => {
    if (!('entry' in row)) return;
    const letter = String(valueOf(row.entry, index, key))
      .charAt(0)
      .toUpperCase();
    if (!firsts.has(letter)) firsts.set(letter, index);
  });
  let last = 0;
  return new Map(letters.map((letter) => [letter, (last = firsts.get(letter) ?? last)]));
}
