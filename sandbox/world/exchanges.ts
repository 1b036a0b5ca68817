// What the users have got for their Qiv豆. Only noted here: who exchanges them moves the balances.
import { worldPart } from '../server/world';
import { daysFrom } from './clock';
import type { User } from './users';

export interface Exchange {
  into: 'cash' | 'stock';
  /** Qiv豆 given. */
  beans: string;
  /** Yuan or shares. */
  received: string;
  /** Of a share at that time; "" for cash. */
  price: string;
  time: Date;
}

/** What was exchanged before the sandbox starts, by user. */
const PAST: Record<string, (Omit<Exchange, 'time'> & { daysAgo: number })[]> = {
  100286: [
    { daysAgo: 9, into: 'stock', beans: '120', received: '48', price: '2.50' },
    { daysAgo: 27, into: 'cash', beans: '200', received: '200.00', price: '' },
    { daysAgo: 52, into: 'stock', beans: '60', received: '25', price: '2.40' },
  ],
};

/** By user, the latest first. */
const exchanges = worldPart(
  () =>
    new Map<string, Exchange[]>(
      Object.entries(PAST).map(([id, past]) => [
        id,
        past.map(({ daysAgo, ...exchange }) => ({
          ...exchange,
          time: daysFrom(new Date(), -daysAgo),
        })),
      ]),
    ),
);

export function noteExchange({ id }: User, exchange: Omit<Exchange, 'time'>) {
  exchanges().set(id, [{ ...exchange, time: new Date() }, ...(exchanges().get(id) ?? [])]);
}

export const exchangesOf = ({ id }: User, into: Exchange['into']): readonly Exchange[] =>
  (exchanges().get(id) ?? []).filter((exchange) => exchange.into === into);
