import { decimalsOf, plainAmount, type ReplaceRule, replaceValue } from './textRules';

const AT_END = { start: Infinity, end: Infinity };

/**
 * Filters what is typed in one field, key by key. An amount of whole yuan doesn't show its point, but nothing behind it
 * may count as yuan: the point is remembered until the user deletes it, or leaves the field.
 */
export class TypingFilter {
  /** The amount that ends with an unseen point. */
  private pointed: string | null = null;

  readonly leave = () => {
    this.pointed = null;
  };

  /** What becomes of the held text, of which a stretch was typed over. */
  read(typed: string, held: string, rule?: ReplaceRule, { start, end } = AT_END) {
    const decimals = decimalsOf(rule);
    // Whoever deletes all that stood before the point begins anew.
    if (decimals && typed.startsWith('.') && typed === held.slice(end)) return '';
    const isPointKept = held === this.pointed && start === end;
    const text = isPointKept ? withPoint(typed, held, end) : typed;
    const amount = plainAmount(text);
    // Whoever begins with the point sees that it counts.
    const value = decimals === 0 && amount === '.' ? '0' : replaceValue(text, rule);
    this.pointed = decimals === 0 && value !== '' && amount.includes('.') ? String(value) : null;
    return value;
  }
}

/** The typed text with the point of the held one, unless that was deleted. */
function withPoint(typed: string, held: string, caret: number) {
  if (caret < held.length) return typed.length > held.length ? `${typed}.` : typed;
  return typed.startsWith(held) ? `${held}.${typed.slice(held.length)}` : typed;
}
