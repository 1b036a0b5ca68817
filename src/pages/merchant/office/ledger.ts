// What both ledgers of the back office share.
import { tint } from '@/app/look';

/** A type of entries by which the list can be filtered. */
export const tradeType = { name: '', number: '' } as const;

/** `sz` 1: money received. */
export const amountColor = (sz: number) => (sz === 1 ? '#00C986' : tint.red);
