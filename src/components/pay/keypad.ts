// What the digit keypad makes of each key.
export const BACK_KEY = 'back';
export const POINT_KEY = '.';

export interface KeypadText {
  keys: string[];
  /** The amount, kept well-formed after every key; used when amounts are typed. */
  money: string;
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
  return {
    keys: pressPlain(text.keys, key, maxLength),
    money: money < 0 ? text.money : pressMoney(text.money, key, money),
  };
}

export function pressPlain(keys: string[], key: string, maxLength: number) {
  if (key === BACK_KEY) return keys.slice(0, -1);
  return maxLength > 0 && keys.length >= maxLength ? keys : [...keys, key];
}

function pressMoney(amount: string, key: string, decimals: number) {
  if (key === BACK_KEY) return amount.slice(0, -1).replace(/\.$/, '');
  const typed = amount + key;
  if (typed.startsWith(POINT_KEY)) return '';
  const [whole = '', ...rest] = typed.replace(/[^\d.]/g, '').split(POINT_KEY);
  if (!rest.length || decimals === 0) return whole;
  return `${whole}.${rest.join('').slice(0, decimals)}`;
}
