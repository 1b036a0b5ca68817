// Amounts of money are decimal texts, as the app reads and sends them: "-30.00".
import { BC, fmt2Money } from '../../src/utils/number';
import { Refusal } from '../server/protocol';

export function toCents(amount: string) {
  if (!/^-?(\d{1,12}(\.\d{0,2})?|\.\d{1,2})$/.test(amount)) throw new Refusal('金额不正确');
  return Math.round(Number(amount) * 100);
}

export const fromCents = (cents: number) => (cents / 100).toFixed(2);

export const totalOf = (amounts: readonly unknown[]) =>
  fmt2Money(amounts.reduce((sum, amount) => BC.add(sum, amount), 0));
