// What a bill costs, what must be known before it is paid, and what is sent for it. Amounts are decimal texts.
import type { FormCheck } from '@/components/form/findFault';
import { payRowOf, payType, payTypeCheck, type PayTypeItem } from '@/components/pay/payType';
import { BC, fmt2Number } from '@/utils/number';
import type { Told } from '@/utils/shape';

const amountTile = {
  money_show: '',
  /** A few words in the corner of the tile. */
  money_dis: '',
  /** With a price of 0 the user types the amount. */
  money_price: '',
  /** What the coupon takes off. */
  money_true: '',
  /** Sent as `money`; without one the typed amount is. */
  money_code: '',
  /** What to know about this amount. */
  money_tips: '',
} as const;

const payday = { date: '', date_show: '' } as const;

/** What the server offers for one kind of bill. */
export const billOffer = {
  payTypeArray: [payType],
  moneyTypeArray: [amountTile],
  /** 1: bills can be paid at the moment. */
  is_mobile_input: 0,
  feeTypeArray: [{ code_name: '' }],
  /** Days on which a contract may pay. */
  feeDateArray: [payday],
  /** The account that was paid last. */
  mobile: '',
  /** The mobile operator: its number, or the address of its mark. */
  type_ico: '',
  is_auto_fee: 0,
} as const;

export type BillOffer = Told<typeof billOffer>;
export type AmountTile = Told<typeof amountTile>;
export type Payday = Told<typeof payday>;

/** Whose bill it is, as the user has typed it. */
export interface BillAccount {
  /** In the order in which the user is told of them. */
  checks: FormCheck[];
  fields: { mobile: string; true_name: string; idcard?: string; province?: string; city?: string };
  /** What the user can check beside the account's number. */
  details: string;
}

/** What the user has chosen, each known by what it is: a new offer may have it elsewhere, or not at all. */
export interface BillChoice {
  tile?: AmountTile;
  payRow?: PayTypeItem;
  /** Whole yuan. */
  typed: string;
  hasCoupon: boolean;
}

export interface Bill {
  tile?: AmountTile;
  payRow?: PayTypeItem;
  /** Empty while there is no amount. */
  money: string;
  is_dis: '0' | '1';
  price: string;
  /** The price less the coupon. */
  toPay: string;
  /** The amount in words. */
  shown: string;
}

/** The first amount stands in for one that is not offered, or not any more. */
export function billOf(offer: BillOffer | null, choice: BillChoice): Bill {
  const { moneyTypeArray = [], payTypeArray = [] } = offer ?? {};
  const { typed, hasCoupon } = choice;
  const tile =
    moneyTypeArray.find(({ money_code }) => money_code === choice.tile?.money_code) ??
    moneyTypeArray[0];
  const { money_code = '', money_price = '', money_true = '', money_show = '' } = tile ?? {};
  const isOwnAmount = Number(money_code) === 0;
  const price = fmt2Number((isOwnAmount && typed) || money_price);
  const ownAmount = Number(typed) === 0 ? '' : price;
  return {
    tile,
    payRow: payRowOf(payTypeArray, choice.payRow),
    money: isOwnAmount ? ownAmount : money_code,
    is_dis: hasCoupon ? '1' : '0',
    price,
    toPay: hasCoupon ? less(price, money_true) : price,
    shown: isOwnAmount ? `${price}元` : money_show,
  };
}

/** A coupon may be worth more than what it is used for. */
function less(price: string, coupon: string) {
  const rest = BC.sub(price, coupon).toString();
  return rest.startsWith('-') ? '0' : rest;
}

export const isAmountTyped = ({ tile }: Bill) => !tile || Number(tile.money_price) === 0;

export const contractChecks = ({ money }: Bill, { checks }: BillAccount): FormCheck[] => [
  ...checks,
  [money !== '', '请选择或输入充值金额'],
];

export const paymentChecks = (
  bill: Bill,
  account: BillAccount,
  isOpen: boolean,
  payList: FormCheck[2],
): FormCheck[] => [
  [isOpen, '充值暂未开放'],
  ...contractChecks(bill, account),
  payTypeCheck(bill.payRow, payList),
];

/** As the order and the contract both send them. */
export const billFields = ({ money, is_dis }: Bill, { fields }: BillAccount) => ({
  money,
  is_dis,
  ...fields,
});
