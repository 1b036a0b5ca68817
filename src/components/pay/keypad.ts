// How each key of the digit keypad changes the text.
import { asMoney } from '../fields/textRules';

export const BACK_KEY = 'back';
export const POINT_KEY = '.';

export interface KeypadText {
  keys: string[];
  /** The typed amount, which is valid after every key. Only used when an amount is typed. */
  money: string;
  /** True after the user has typed a point in a whole amount. The point is not shown; digits after it are ignored. */
  isPointed?: boolean;
}

export interface KeypadRules {
  /** Enables the point key. */
  isDot: boolean;
  /** The maximum number of keys; 0: no limit. */
  maxLength: number;
  /** The number of decimals of an amount; below 0 the text is not an amount. */
  money: number;
}

export const startText = (value: string): KeypadText => ({ keys: [...value], money: value });

/** Returns null if the key is ignored. */
export function pressKey(
  text: KeypadText,
  key: string,
  { isDot, maxLength, money }: KeypadRules,
): KeypadText | null {
  if (key === POINT_KEY && !isDot) return null;
  const keys = pressPlain(text.keys, key, maxLength);
  if (money < 0) return { keys, money: text.money };
  const isPointed = money === 0 && key !== BACK_KEY && (text.isPointed || key === POINT_KEY);
  return { keys, money: isPointed ? text.money : pressMoney(text.money, key, money), isPointed };
}

export function pressPlain(keys: string[], key: string, maxLength: number) {
  if (key === BACK_KEY) return keys.slice(0, -1);
  return maxLength > 0 && keys.length >= maxLength ? keys : [...keys, key];
}

const pressMoney = (amount: string, key: string, decimals: number) =>
  key === BACK_KEY ? amount.slice(0, -1).replace(/\.$/, '') : asMoney(amount + key, decimals);
