// What shops sell, at the counter and by parcel, and how the money comes to their owners.
import { BC } from '../../../src/utils/number';
import { worldPart } from '../../server/world';
import { daysFrom } from '../clock';
import { type User, users } from '../users';
import { ordersOfShop } from './orders';
import type { Shop } from './shops';

/** What somebody has paid by the code on the counter. */
export interface Receipt {
  payer: User;
  time: Date;
  /** Decimal texts: what was paid, and what the shop gets of it. */
  paid: string;
  credited: string;
}

export interface Sale {
  time: Date;
  /** Decimal text. What the buyer has got back is no longer in it. */
  paid: string;
  /** Its money has reached the shop's account, or never will. */
  isSettled: boolean;
}

export type TakingKind = 'parcel' | 'counter' | 'refund' | 'payout';

export interface Taking {
  kind: TakingKind;
  time: Date;
  /** Decimal texts with their signs: together they are what the buyer has paid. */
  amount: string;
  fee: string;
  /** What the shop's account holds after it. */
  balance: string;
  /** It has reached its end. */
  isDone: boolean;
}

/** The shop gets this part of each payment. */
const CREDITED = '0.95';

export const creditedOf = (paid: string) => BC.mul(paid, CREDITED).toFixed(2);

const feeOf = (paid: string) => BC.sub(paid, creditedOf(paid)).toFixed(2);

const OLD_STREET_CAFE = '6101';
const RECEIPTS = 26;

/** By shop, the latest first. */
const receipts = worldPart(() => {
  const guests = [...users().values()].filter(({ tradePassword }) => !tradePassword);
  const ofCafe = Array.from({ length: RECEIPTS }, (_, index): Receipt => {
    const paid = (18 + ((index * 37) % 90) + (index % 4) * 0.5).toFixed(2);
    return {
      payer: guests[(index * 7) % guests.length]!,
      time: daysFrom(new Date(), -0.06 - index * 0.83),
      paid,
      credited: creditedOf(paid),
    };
  });
  return new Map([[OLD_STREET_CAFE, ofCafe]]);
});

export const receiptsOf = ({ id }: Shop): readonly Receipt[] => receipts().get(id) ?? [];

export const salesOf = (shop: Shop): Sale[] => [
  ...receiptsOf(shop).map(({ time, paid }) => ({ time, paid, isSettled: true })),
  ...ordersOfShop(shop).map(({ times, toPay, isRefunded }) => ({
    time: times.paid!,
    paid: isRefunded ? '0.00' : toPay,
    isSettled: isRefunded || times.finished !== undefined,
  })),
];

/** Once a week the owner's bank gets what has come together, and takes some days for it. */
const PAYOUTS = 9;
const LATEST_PAYOUT = 2.6;
const DAYS_OF_BANK = 3;

const payouts = worldPart(() =>
  Array.from({ length: PAYOUTS }, (_, week) => daysFrom(new Date(), -LATEST_PAYOUT - 7 * week)),
);

type Movement = Omit<Taking, 'balance'>;

function movementsOf(shop: Shop): Movement[] {
  const move = (kind: TakingKind, time: Date, paid: string): Movement => ({
    kind,
    time,
    amount: creditedOf(paid),
    fee: feeOf(paid),
    isDone: true,
  });
  const counter = receiptsOf(shop).map(({ time, paid }) => move('counter', time, paid));
  const parcels = ordersOfShop(shop).flatMap(({ times, toPay, isRefunded }) => {
    if (!times.finished) return [];
    const sold = move('parcel', times.finished, toPay);
    return isRefunded ? [sold, move('refund', times.returned!, `-${toPay}`)] : [sold];
  });
  return [...counter, ...parcels];
}

/** The latest first. */
export function takingsOf(shop: Shop): Taking[] {
  const paidOut = payouts().map((time): Movement => {
    const isDone = time < daysFrom(new Date(), -DAYS_OF_BANK);
    return { kind: 'payout', time, amount: '', fee: '0.00', isDone };
  });
  let balance = '0.00';
  const takings: Taking[] = [];
  for (const movement of [...movementsOf(shop), ...paidOut].sort((a, b) => +a.time - +b.time)) {
    const isPayout = movement.kind === 'payout';
    if (isPayout && Number(balance) <= 0) continue;
    const amount = isPayout ? `-${balance}` : movement.amount;
    balance = BC.add(balance, amount).toFixed(2);
    takings.unshift({ ...movement, amount, balance });
  }
  return takings;
}

export const sumOf = (amounts: readonly string[]) =>
  amounts.reduce((sum, amount) => BC.add(sum, amount), BC.add(0, 0)).toFixed(2);
