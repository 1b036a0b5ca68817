// What both ledgers of the back office have in common.
import { tint } from '@/app/look';

/** A kind of entries that the list can be narrowed to. */
export const tradeType = { name: '', number: '' } as const;

/** Of an amount: 1 has come in. */
export const amountColor = (sz: number) => (sz === 1 ? '#00C986' : tint.red);
