// Deposits in USDT. After enough confirmations by the network, the balance gets the amount in yuan.
import { createHash } from 'node:crypto';

import { Refusal } from '../server/protocol';
import { worldLists } from '../server/world';
import { daysFrom } from './clock';
import { book } from './ledger';
import type { User } from './users';

export interface CoinDeposit {
  /** The number of the deposit's entry in the ledger. */
  order: string;
  usdt: string;
  yuan: string;
  confirmations: number;
  time: Date;
}

const ENOUGH = 20;

export const isConfirmed = ({ confirmations }: CoinDeposit) => confirmations >= ENOUGH;

/** By user. The latest deposit is the first. */
const deposits = worldLists<CoinDeposit>(() => ({
  100286: [
    {
      order: 'Q79995',
      usdt: '70.00',
      yuan: '500.50',
      confirmations: 12,
      time: daysFrom(new Date(), -0.02),
    },
    {
      order: 'Q79121',
      usdt: '2000.00',
      yuan: '14300.00',
      confirmations: ENOUGH,
      time: daysFrom(new Date(), -61),
    },
  ],
}));

export const coinDepositsOf = ({ id }: User): readonly CoinDeposit[] => deposits(id);

/** Confirms all waiting deposits and books them. */
export function creditCoins(user: User) {
  const waiting = coinDepositsOf(user).filter((deposit) => !isConfirmed(deposit));
  if (!waiting.length) throw new Refusal('没有待到账的充值');
  for (const deposit of waiting) {
    const { yuan, order } = deposit;
    book(user, { purpose: 'deposit', title: 'USDT充值', amount: yuan, order });
    deposit.confirmations = ENOUGH;
  }
}

const LETTERS = '123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz';

/** The user's deposit address; it never changes. */
export function addressOf({ id }: User) {
  const bytes = createHash('sha512').update(id).digest().subarray(0, 33);
  return `T${[...bytes].map((byte) => LETTERS[byte % LETTERS.length]).join('')}`;
}
