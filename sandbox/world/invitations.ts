// The invitations between users, and the rewards for them.
import { BC } from '../../src/utils/number';
import { Refusal } from '../server/protocol';
import { worldPart } from '../server/world';
import { daysFrom } from './clock';
import { CAPTAIN, gradeOf, subscriptionsOf } from './membership';
import { toCents } from './money';
import { NEIGHBOURS } from './neighbours';
import { type Order, ordersOf } from './orders';
import { earn, sumOf } from './rewards';
import { type User, users } from './users';

/** The inviter of all users who sign up without a code. */
export const FIRST_INVITER = '100286';
const CHEN = '100357';
/** The part of the rewards that is shown for directly invited users. */
const DIRECT = 0.8;

interface Invitation {
  inviter: string;
  /** When the invited user has signed up. */
  time: Date;
}

/** 林晓雨 has invited the first half of the neighbours, 陈嘉豪 the other half. */
const HALF = NEIGHBOURS.length / 2;
const PAST = [
  ...NEIGHBOURS.map(({ id }, index) => [id, index < HALF ? FIRST_INVITER : CHEN] as const),
  ...[CHEN, '100419', '100533'].map((id) => [id, FIRST_INVITER] as const),
];

/** By the id of the invited user. */
const invitations = worldPart(
  () =>
    new Map(
      PAST.map(([id, inviter]): [string, Invitation] => [
        id,
        { inviter, time: daysFrom(new Date(), -(Number(id) % 90)) },
      ]),
    ),
);

/** `code` is the id of the inviter. */
export function acceptInvitation(guest: User, code: string) {
  if (!users().has(code) || code === guest.id) throw new Refusal('邀请码不存在，请核对后重试');
  invitations().set(guest.id, { inviter: code, time: new Date() });
}

/** Undefined for users without an inviter. */
export const invitationOf = ({ id }: User) => invitations().get(id);

const REWARD = '0.1';

/** The inviter gets a part of the price of the guest's first subscription. Captains get it for every subscription. */
export function rewardInviter({ user: guest, price }: Order) {
  const inviter = users().get(invitationOf(guest)?.inviter ?? '');
  const isFirst = subscriptionsOf(guest).length === 1;
  const amount = BC.mul(price, REWARD).toFixed(2);
  if (!inviter || !Number(amount) || (!isFirst && gradeOf(inviter).index < CAPTAIN)) return;
  earn(inviter, 'invitation', amount);
}

/** The latest user is the first. */
const invitedBy = (inviter: string) =>
  [...invitations()]
    .filter(([, invitation]) => invitation.inviter === inviter)
    .sort(([, one], [, other]) => +other.time - +one.time)
    .map(([id]) => users().get(id)!);

/** `direct`: the users whom this user has invited. `all`: also the users whom these have invited. */
export function teamOf({ id }: User) {
  const direct = invitedBy(id);
  const others = direct.flatMap((member) => invitedBy(member.id));
  return { direct, all: [...direct, ...others] };
}

const PURCHASES = ['order_create', 'card_pay', 'video_pay', 'mobile_input_create'];

/** The sum of all purchases of an invited user, in yuan. */
export function spendingOf(guest: User) {
  const id = Number(guest.id);
  const before = PAST.some(([known]) => known === guest.id) && id % 3 === 0 ? (id % 17) * 59 : 0;
  return PURCHASES.flatMap((action) => ordersOf(guest, action))
    .filter(({ state }) => state === 'delivered')
    .reduce((sum, { price }) => sum + Number(price), before);
}

/** In cents. `fromDirect` is the part for the directly invited users. */
export function earningsOf(user: User) {
  const all = toCents(sumOf(user, 'invitation'));
  return { all, fromDirect: Math.round(all * DIRECT) };
}
