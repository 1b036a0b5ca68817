// How many of the shares that a shop sells back are already bought, and how many are waiting.
import { fmt2Number } from '@/utils/number';

export interface BuyBackShares {
  /** Fractions of 1; both are 0 if there is nothing to buy back. */
  bought: number;
  waiting: number;
}

export function buyBackShares(bought: string, waiting: string): BuyBackShares {
  const [have, wait] = [bought, waiting].map((shares) => Number(fmt2Number(shares, 6)));
  const total = have! + wait!;
  return total === 0
    ? { bought: 0, waiting: 0 }
    : { bought: have! / total, waiting: wait! / total };
}
