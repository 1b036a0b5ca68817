// The money of the users. Only new entries change a balance; the wallet lists these entries.
import { Refusal } from '../server/protocol';
import { worldLists } from '../server/world';
import { daysFrom } from './clock';
import { pastSales } from './mall/takings';
import { fromCents, toCents } from './money';
import { pastRewards } from './pastRewards';
import type { User } from './users';

/** The wallet has a list of all entries, and one for each purpose except gifts and sales. */
export type Purpose =
  'deposit' | 'withdrawal' | 'purchase' | 'exchange' | 'gift' | 'reward' | 'sale';

export interface Entry {
  purpose: Purpose;
  /** The text that the wallet shows. */
  title: string;
  /** Decimal text with its sign: "-30.00". */
  amount: string;
  /** Decimal text. The amount does not contain the fee. */
  fee?: string;
  /** The number of the order that belongs to the entry. */
  order: string;
  time: Date;
  /** The user's balance after this entry. */
  balance: string;
}

export type Booking = Omit<Entry, 'time' | 'balance'>;

/** Entries from before the start of the sandbox, by user. */
const PAST: Record<string, [daysAgo: number, Booking][]> = {
  100286: [
    [63, { purpose: 'deposit', title: '余额充值', amount: '980.00', order: 'Q79114' }],
    [61, { purpose: 'deposit', title: 'USDT充值', amount: '14300.00', order: 'Q79121' }],
    [41, { purpose: 'purchase', title: '话费充值', amount: '-100.00', order: 'Q79358' }],
    [35, { purpose: 'withdrawal', title: '余额提现', amount: '-2000.00', order: 'Q79467' }],
    [27, { purpose: 'exchange', title: 'Qiv豆兑现', amount: '200.00', order: 'Q79633' }],
    [12, { purpose: 'purchase', title: '商城订单', amount: '-39.50', order: 'Q79902' }],
    [0.1, { purpose: 'withdrawal', title: '余额提现', amount: '-500.00', order: 'Q79986' }],
  ],
  100357: [
    [30, { purpose: 'deposit', title: '余额充值', amount: '4020.00', order: 'Q79530' }],
    [8, { purpose: 'withdrawal', title: '余额提现', amount: '-500.00', order: 'Q79951' }],
  ],
  100612: [
    [7, { purpose: 'withdrawal', title: '余额提现', amount: '-600.00', order: 'Q79957' }],
    [0.2, { purpose: 'withdrawal', title: '余额提现', amount: '-300.00', order: 'Q79981' }],
  ],
};

/** By user. The latest entry is the first. */
const ledger = worldLists<Entry>(() => {
  const accounts: Record<string, Entry[]> = {};
  for (const [id, past] of Object.entries(PAST)) {
    const entries: Entry[] = [];
    const bookings = past.map(([daysAgo, booking]): [Date, Booking] => [
      daysFrom(new Date(), -daysAgo),
      booking,
    ]);
    const inOrder = [...bookings, ...pastRewards(id), ...pastSales(id)].sort(
      ([one], [other]) => +one - +other,
    );
    for (const [time, booking] of inOrder) add(entries, booking, time);
    accounts[id] = entries;
  }
  return accounts;
});

function add(entries: Entry[], booking: Booking, time: Date) {
  const cents = toCents(lastBalance(entries)) + toCents(booking.amount);
  if (cents < 0) throw new Refusal('余额不足');
  entries.unshift({ ...booking, time, balance: fromCents(cents) });
}

const lastBalance = (entries: readonly Entry[]) => entries[0]?.balance ?? '0.00';

/** Changes the balance. Refuses an entry that the balance does not cover. */
export const book = ({ id }: User, booking: Booking) => add(ledger(id), booking, new Date());

/** The entries of one purpose, or all; the latest first. */
export const entriesOf = ({ id }: User, purpose?: Purpose): readonly Entry[] =>
  ledger(id).filter((entry) => !purpose || entry.purpose === purpose);

export const balanceOf = (user: User) => lastBalance(entriesOf(user));

export function needsBalance(user: User, amount: string) {
  if (toCents(amount) > toCents(balanceOf(user))) throw new Refusal('余额不足');
}
