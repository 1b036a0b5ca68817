import { decimalsOf, plainAmount, type ReplaceRule, replaceValue } from './textRules';

const AT_END = { start: Infinity, end: Infinity };

/**
 * Filters the text of one field while the user types. An amount in whole yuan does not show its decimal point, but the
 * digits after it must not count as yuan. So the point is remembered until the user deletes it or leaves the field.
 */
export class TypingFilter {
  /** The shown amount, if the user has typed a point after it. */
  private pointed: string | null = null;

  readonly leave = () => {
    this.pointed = null;
  };

  /** Returns the new text of the field. The user has replaced the part from `start` to `end` of the `previous` text. */
  read(typed: string, previous: string, rule?: ReplaceRule, { start, end } = AT_END) {
    const decimals = decimalsOf(rule);
    // Deleting everything before the decimal point empties the field.
    if (decimals && typed.startsWith('.') && typed === previous.slice(end)) return '';
    const isPointKept = previous === this.pointed && start === end;
    const text = isPointKept ? withPoint(typed, previous, end) : typed;
    const amount = plainAmount(text);
    // A leading point is shown as 0, so that the user sees a reaction.
    const value = decimals === 0 && amount === '.' ? '0' : replaceValue(text, rule);
    this.pointed = decimals === 0 && value !== '' && amount.includes('.') ? String(value) : null;
    return value;
  }
}

/** Returns the typed text with the hidden point, unless the user has deleted the point. */
function withPoint(typed: string, previous: string, caret: number) {
  if (caret < previous.length) return typed.length > previous.length ? `${typed}.` : typed;
  return typed.startsWith(previous) ? `${previous}.${typed.slice(previous.length)}` : typed;
}
