// Redeem codes. A code has an owner, but every user who has the number can redeem it, once.
import { randomUUID } from 'node:crypto';

import { Refusal } from '../server/protocol';
import { worldPart } from '../server/world';
import { daysFrom } from './clock';
import type { User } from './users';

export interface RedeemCode {
  number: string;
  ownerId: string;
  /** When the owner has received the code. */
  time: Date;
  usedAt?: Date;
}

const code = (number: string, daysAgo: number): RedeemCode => ({
  number,
  ownerId: '100286',
  time: daysFrom(new Date(), -daysAgo),
});

/** The latest code is the first. */
const redeemCodes = worldPart(() => [
  code('QIV7K2M9XA', 16),
  code('QIV3F8T4NC', 16),
  { ...code('QIV9D5H1WE', 48), usedAt: daysFrom(new Date(), -31) },
]);

export const allCodesOf = ({ id }: User) => redeemCodes().filter(({ ownerId }) => ownerId === id);

/** The user's unused codes. */
export const codesOf = (user: User) => allCodesOf(user).filter(({ usedAt }) => !usedAt);

export function giveCodes({ id }: User, count: number) {
  const codes = Array.from({ length: count }, () => ({
    number: `QIV${randomUUID().slice(0, 7).toUpperCase()}`,
    ownerId: id,
    time: new Date(),
  }));
  redeemCodes().unshift(...codes);
}

export function unusedCode(typed: string) {
  const found = redeemCodes().find(({ number }) => number === typed.trim().toUpperCase());
  if (!found) throw new Refusal('兑换码无效');
  if (found.usedAt) throw new Refusal('兑换码已使用');
  return found;
}

export function redeem(typed: string) {
  unusedCode(typed).usedAt = new Date();
}
