// The maximum length of a field on iPhones. There the pinyin of a word that the user has not chosen yet is part of the
// text: "wangjianguo" must fit where "王建国" does.

/** The letters or Zhuyin before the caret, with the signs that the keyboards put between syllables or for digits. */
const PINYIN = /[a-z'\u2006\u2776-\u2793\u3100-\u312f\u02c7\u02ca\u02cb\u02d9]*$/i;

/**
 * Shortens the part that the user has inserted into the text `before`. `isUnfinished`: the letters before the caret
 * may still become a word that fits.
 */
export function limitLength(typed: string, before: string, most: number) {
  if (typed.length <= most) return { text: typed, isUnfinished: false };
  let start = 0;
  while (start < before.length && typed[start] === before[start]) start++;
  let end = 0;
  while (end < before.length - start && typed.at(-1 - end) === before.at(-1 - end)) end++;
  const caret = typed.length - end;
  const letters = PINYIN.exec(typed.slice(0, caret))![0];
  // No half emoji at the cut.
  const first = typed.slice(0, Math.max(0, most - end)).replace(/[\uD800-\uDBFF]$/, '');
  return { text: first + typed.slice(caret), isUnfinished: typed.length - letters.length < most };
}
