// What the digit keypad makes of each key.
import { asMoney } from '../fields/textRules';

export const BACK_KEY = 'back';
export const POINT_KEY = '.';

export interface KeypadText {
  keys: string[];
  /** The amount, kept well-formed after every key; used when amounts are typed. */
  money: string;
  /** A whole amount ends with a point, which is not shown: nothing that is typed behind it counts. */
  isPointed?: boolean;
}

export interface KeypadRules {
  /** The point key works. */
  isDot: boolean;
  /** Most keys that are kept; 0 for no limit. */
  maxLength: number;
  /** Digits after the point of an amount; below 0 plain keys are typed. */
  money: number;
}

export const startText = (value: string): KeypadText => ({ keys: [...value], money: value });

/** Null when the key is ignored. */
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
