// The ways to pay that the server offers, as every screen that takes money reads them.
import type { Told } from '@/utils/shape';

import type { FormCheck } from '../form/findFault';

export const payType = {
  ico: '',
  name: '',
  /** Shown at the end of the row, as it comes. */
  money: '',
  /** Sent as `pay_type`. */
  number: '',
  /** Sent as `bank_key`. */
  card_key: '',
  /** 1: can be used for this payment. */
  is_pay: 0,
  /** 1: leads to the user's bank cards. */
  is_add: 0,
} as const;

export type PayTypeItem = Partial<Told<typeof payType>>;

export const canPay = ({ is_pay }: PayTypeItem) => is_pay === 1;
export const isAddCard = ({ is_add }: PayTypeItem) => is_add === 1;

/** What must be true before a payment sheet opens. A row that can't pay is not ticked, even if it is the first one. */
export const payTypeCheck = (row: PayTypeItem = {}, list?: FormCheck[2]): FormCheck => [
  Boolean(row.number) && canPay(row),
  '请选择支付方式',
  list,
];

/** For pages where a card can be added whatever can be paid with at the moment. */
export const withWayToCards = (row: PayTypeItem): PayTypeItem =>
  isAddCard(row) ? { ...row, is_pay: 1 } : row;

/** Where a row stands in another list, which may have more rows or fewer; -1 when it is gone. */
export const findPayType = (rows: readonly PayTypeItem[], row: PayTypeItem | undefined) =>
  rows.findIndex(({ number, card_key }) => number === row?.number && card_key === row?.card_key);

/**
 * How the user pays: the chosen row as the list has it now, or the first one if none was chosen or the chosen one is gone.
 * The row that adds a card never pays.
 */
export function payRowOf(
  rows: readonly PayTypeItem[],
  chosen: PayTypeItem | undefined,
): PayTypeItem | undefined {
  const ways = rows.filter((row) => !isAddCard(row));
  return ways[Math.max(0, findPayType(ways, chosen))];
}
