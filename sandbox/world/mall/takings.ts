// What shops take in, from parcels and at the counter, and how it comes to their owners.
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

export type TakingKind = 'parcel' | 'counter' | 'refund' | 'transfer';

export interface Taking {
  kind: TakingKind;
  time: Date;
  /** Decimal text with its sign. */
  amount: string;
  fee: string;
  /** What the shop's account holds after it. */
  balance: string;
  /** It has reached its end. */
  isDone: boolean;
}

/** Of each payment the shop gives this part away. */
const SHARE = 0.05;

interface Shares {
  /** In percent: off the price, and as points. */
  money: string;
  bouns: string;
}

const USUAL: Shares = { money: '5', bouns: '5' };

/** What goes into the codes of the shops, by their ids. */
const shares = worldPart(() => new Map<string, Shares>());

export const sharesOf = ({ id }: Shop) => shares().get(id) ?? USUAL;

export const setShares = ({ id }: Shop, chosen: Shares) => void shares().set(id, chosen);
const RECEIPTS = 26;

export const creditedOf = (paid: string) => BC.mul(paid, 1 - SHARE).toFixed(2);

const feeOf = (paid: string) => BC.sub(paid, creditedOf(paid)).toFixed(2);

/** The latest first. */
const receipts = worldPart(() => {
  const guests = [...users().values()].filter(({ tradePassword }) => !tradePassword);
  return Array.from({ length: RECEIPTS }, (_, index): Receipt => {
    const paid = (18 + ((index * 37) % 90) + (index % 4) * 0.5).toFixed(2);
    return {
      payer: guests[(index * 7) % guests.length]!,
      time: daysFrom(new Date(), -0.06 - index * 0.83),
      paid,
      credited: creditedOf(paid),
    };
  });
});

/** Who sells in a street is paid at the counter. */
export const receiptsOf = (shop: Shop) => (shop.hasPremises ? receipts() : []);

const DAYS_BETWEEN_TRANSFERS = 7;

type Movement = Omit<Taking, 'balance'>;

function movementsOf(shop: Shop): Movement[] {
  const counter = receiptsOf(shop).map(({ time, paid, credited }): Movement => ({
    kind: 'counter',
    time,
    amount: credited,
    fee: feeOf(paid),
    isDone: true,
  }));
  const parcels = ordersOfShop(shop).flatMap(({ times, toPay, isRefunded }): Movement[] => {
    if (!times.finished) return [];
    const movement = { fee: feeOf(toPay), isDone: true };
    return [
      { ...movement, kind: 'parcel', time: times.finished, amount: creditedOf(toPay) },
      ...(isRefunded && times.returned
        ? [
            {
              ...movement,
              kind: 'refund' as const,
              time: times.returned,
              amount: `-${creditedOf(toPay)}`,
            },
          ]
        : []),
    ];
  });
  return [...counter, ...parcels].sort((one, other) => +one.time - +other.time);
}

/** The latest first. What has come together goes over to the owner once a week. */
export function takingsOf(shop: Shop): Taking[] {
  let balance = BC.add(0, 0);
  const takings: Taking[] = [];
  const add = (movement: Movement) => {
    balance = BC.add(balance, movement.amount);
    takings.unshift({ ...movement, balance: balance.toFixed(2) });
  };
  let lastTransfer: Date | null = null;
  for (const movement of movementsOf(shop)) {
    lastTransfer ??= movement.time;
    const isDue = +movement.time >= +daysFrom(lastTransfer, DAYS_BETWEEN_TRANSFERS);
    if (isDue && Number(balance) > 0) {
      lastTransfer = movement.time;
      const isDone = movement.time < daysFrom(new Date(), -1);
      const amount = `-${balance.toFixed(2)}`;
      add({ kind: 'transfer', time: movement.time, amount, fee: '0.00', isDone });
    }
    add(movement);
  }
  return takings;
}

/** Of some amounts, whatever their signs. */
export const sumOf = (amounts: readonly string[]) =>
  amounts.reduce((sum, amount) => BC.add(sum, amount), BC.add(0, 0)).toFixed(2);
