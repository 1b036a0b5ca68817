// What both ledgers of the back office have in common.

/** A kind of entries that the list can be narrowed to. */
export const tradeType = { name: '', number: '' } as const;

/** Of an amount: 1 has come in. */
export const amountColor = (sz: number) => (sz === 1 ? '#00C986' : '#E14B4A');
