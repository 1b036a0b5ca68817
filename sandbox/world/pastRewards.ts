// Rewards from before the start of the sandbox.
import { dayText, daysFrom } from './clock';
import type { Booking } from './ledger';

/** The names of the rewards in the records. */
export const REWARD = {
  purchase: '消费返利',
  video: '看视频奖励',
  invitation: '邀请奖励',
  checkIn: '早安打卡',
} as const;

type Past = [daysAgo: number, clock: string, title: string, amount: string];

const mornings = ['07:02', '07:15', '06:58', '07:31', '07:08', '07:20'];

/**
 * The keys are user ids, and the position of a row decides its order number, so a new row belongs
 * at the end.
 */
const PAST: Record<string, Past[]> = {
  100286: [
    ...mornings.map((clock, index): Past => [index + 1, clock, REWARD.checkIn, '0.50']),
    [2, '21:40', REWARD.video, '1.00'],
    [5, '12:26', REWARD.video, '1.00'],
    [12, '18:05', REWARD.purchase, '5.00'],
    [30, '10:11', REWARD.invitation, '10.00'],
  ],
};

/**
 * The days count back from the moment of the call. The first row gets order J30118, the next
 * J30111. A user without rows gets an empty list.
 */
export const pastRewards = (userId: string) =>
  (PAST[userId] ?? []).map(([daysAgo, clock, title, amount], index): [Date, Booking] => [
    new Date(`${dayText(daysFrom(new Date(), -daysAgo))}T${clock}:00+08:00`),
    { purpose: 'reward', title, amount, order: `J${30_118 - index * 7}` },
  ]);
