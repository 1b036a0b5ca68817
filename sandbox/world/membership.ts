// Memberships, the codes that can be redeemed for one, and how many questions the others may ask.
import { Refusal } from '../server/protocol';
import { worldPart } from '../server/world';
import { dayText, daysFrom } from './clock';
import type { User } from './users';

/** By the code under which the app orders them. */
export const PLANS: Record<string, { name: string; price: string; days: number }> = {
  1: { name: '月度会员', price: '30.00', days: 30 },
  2: { name: '年度会员', price: '298.00', days: 365 },
};

const FREE_QUESTIONS = 30;

export const isMember = ({ memberUntil }: User) => memberUntil >= dayText();

export const gradeOf = (user: User) =>
  isMember(user) ? { index: 1, name: '会员' } : { index: 0, name: '普通用户' };

/** A membership that still runs goes on for longer. */
export function extendMembership(user: User, days: number) {
  const start = isMember(user) ? new Date(user.memberUntil) : new Date();
  user.memberUntil = dayText(daysFrom(start, days));
}

interface RedeemCode {
  ownerId: string;
  isUsed: boolean;
}

const redeemCodes = worldPart(
  () =>
    new Map<string, RedeemCode>([
      ['QIV7K2M9XA', { ownerId: '100286', isUsed: false }],
      ['QIV3F8T4NC', { ownerId: '100286', isUsed: false }],
    ]),
);

/** Those that the user can still give away or redeem. */
export const codesOf = ({ id }: User) =>
  [...redeemCodes()].filter(([, { ownerId, isUsed }]) => ownerId === id && !isUsed);

export function redeem(number: string) {
  const code = redeemCodes().get(number);
  if (!code) throw new Refusal('兑换码无效');
  if (code.isUsed) throw new Refusal('兑换码已使用');
  code.isUsed = true;
}

/** How many each user has asked on a day. */
const asked = worldPart(() => new Map<string, number>());

const today = ({ id }: User) => `${id} ${dayText()}`;
const askedToday = (user: User) => asked().get(today(user)) ?? 0;

export const countQuestion = (user: User) => asked().set(today(user), askedToday(user) + 1);

/** What is left of today's questions; members have no limit. */
export function questionsOf(user: User) {
  if (isMember(user)) return { left: Infinity, total: Infinity };
  return { left: Math.max(0, FREE_QUESTIONS - askedToday(user)), total: FREE_QUESTIONS };
}
