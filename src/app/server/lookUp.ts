// Silent requests for the server's current data: after a lost answer they show whether the server has done the work.
// Each function returns null if the server can't be asked.
import { type PageShape, rowsOf, type Shape, type Told } from '@/utils/shape';

import type { ActionName } from './actionTable';
import { ask, type AskOptions, SILENT } from './ask';
import type { Fields } from './Http';

/** The server returns at most this many rows at once, some lists fewer. */
const MOST_ROWS = 300;

/** Whether the server's record passes the test. */
export async function recordShows<const S extends Shape>(
  action: ActionName,
  fields: Fields,
  record: S,
  test: (answer: Told<S>) => boolean,
) {
  const answer = await ask(action, fields, record, SILENT);
  return answer ? test(answer) : null;
}

/** Reads a list page by page, to its end or until `isEnough`. Returns false if the server can't be asked. */
async function readPages<const Row extends Shape>(
  action: ActionName,
  fields: Fields,
  page: PageShape<Row>,
  isEnough: (rows: readonly Told<Row>[]) => boolean,
  options: AskOptions,
) {
  let pagesize = MOST_ROWS;
  let former = '';
  for (let nowpage = 1; ; nowpage += 1) {
    const answer = await ask(action, { ...fields, nowpage, pagesize }, page, options);
    if (!answer) return false;
    const rows = rowsOf<Row>(answer);
    // Some lists repeat their last page instead of an empty one.
    const text = JSON.stringify(rows);
    if (!rows.length || text === former || isEnough(rows)) return true;
    former = text;
    // If the first page is short, the server limits its answers, or the list has ended. Another size for later pages
    // would return rows again.
    if (nowpage === 1) pagesize = rows.length;
  }
}

/** The first row of a list that passes the test, or undefined; null if the server can't be asked. */
export async function findRow<const Row extends Shape>(
  action: ActionName,
  fields: Fields,
  page: PageShape<Row>,
  test: (row: Told<Row>) => boolean,
  options: AskOptions = SILENT,
): Promise<Told<Row> | undefined | null> {
  let found: Told<Row> | undefined;
  const isFound = (rows: readonly Told<Row>[]) => {
    found = rows.find(test);
    return found !== undefined;
  };
  return (await readPages(action, fields, page, isFound, options)) ? found : null;
}

export async function isListed<const Row extends Shape>(
  action: ActionName,
  fields: Fields,
  page: PageShape<Row>,
  test: (row: Told<Row>) => boolean,
) {
  const row = await findRow(action, fields, page, test);
  return row === null ? null : row !== undefined;
}

/** Returns whether a record is deleted. `isThere`: whether the server still has the record. */
export async function isGone(isThere: Promise<boolean | null>) {
  const answer = await isThere;
  return answer === null ? null : !answer;
}

/**
 * Returns the keys that `keysIn` finds in the rows of a list, up to the page with a row for which `isLast` is true; null
 * if the list can't be read.
 */
export async function findListed<const Row extends Shape>(
  action: ActionName,
  fields: Fields,
  page: PageShape<Row>,
  keysIn: (row: Told<Row>) => readonly string[],
  isLast: (row: Told<Row>) => boolean = () => false,
) {
  const found: string[] = [];
  // The whole page is read, since the server may put an old row above a new one.
  const collect = (rows: readonly Told<Row>[]) => {
    found.push(...rows.flatMap(keysIn));
    return rows.some(isLast);
  };
  return (await readPages(action, fields, page, collect, SILENT)) ? found : null;
}
