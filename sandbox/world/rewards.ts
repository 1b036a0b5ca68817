// The rewards for the morning check-in, for videos and for invitations. The ledger keeps their records.
import { randomUUID } from 'node:crypto';

import { Refusal } from '../server/protocol';
import { worldCounter, worldPart } from '../server/world';
import { dayText, daysFrom } from './clock';
import { book, entriesOf } from './ledger';
import { totalOf } from './money';
import { REWARD } from './pastRewards';
import type { User } from './users';

export type RewardKind = keyof typeof REWARD;

/** The rewards of one kind, or all; the latest first. */
export const rewardsOf = (user: User, kind?: RewardKind) =>
  entriesOf(user, 'reward').filter(({ title }) => !kind || title === REWARD[kind]);

export const sumOf = (user: User, kind?: RewardKind) =>
  totalOf(rewardsOf(user, kind).map(({ amount }) => amount));

const newNumber = worldCounter(30_200);

export const earn = (user: User, kind: RewardKind, amount: string) =>
  book(user, {
    purpose: 'reward',
    title: REWARD[kind],
    amount,
    order: `J${newNumber()}`,
  });

const MORNING = '0.50';
const WEEK = '2.00';

const mornings = (user: User) =>
  new Set(rewardsOf(user, 'checkIn').map(({ time }) => dayText(time)));

export const hasCheckedIn = (user: User) => mornings(user).has(dayText());

/** How many days in a row the user has checked in, up to today or yesterday. */
export function streakOf(user: User) {
  const days = mornings(user);
  const last = hasCheckedIn(user) ? 0 : 1;
  let count = 0;
  while (days.has(dayText(daysFrom(new Date(), -last - count)))) count++;
  return count;
}

/** The reward for the next check-in. Each seventh day in a row has a higher one. */
export const nextMorning = (user: User) => ((streakOf(user) + 1) % 7 === 0 ? WEEK : MORNING);
export const isWeek = (amount: string) => amount === WEEK;

export function checkIn(user: User) {
  if (hasCheckedIn(user)) throw new Refusal('今天已经打过卡了');
  const amount = nextMorning(user);
  earn(user, 'checkIn', amount);
  return amount;
}

const VIDEO = '1.00';
const VIDEOS_A_DAY = 3;

export const videosLeft = (user: User) =>
  VIDEOS_A_DAY - rewardsOf(user, 'video').filter(({ time }) => dayText(time) === dayText()).length;

/** The rewards for loaded videos, by id. Each is recorded once, however often the app reports the end of the video. */
const promised = worldPart(() => new Map<string, { isRecorded: boolean }>());

export function promiseReward() {
  const id = randomUUID();
  promised().set(id, { isRecorded: false });
  return id;
}

export function recordVideo(user: User, reward: string) {
  const promise = promised().get(reward);
  if (!promise) throw new Refusal('奖励已失效');
  if (promise.isRecorded) throw new Refusal('奖励已领取');
  if (videosLeft(user) <= 0) throw new Refusal('今天的奖励已领完，明天再来吧');
  promise.isRecorded = true;
  earn(user, 'video', VIDEO);
}
