// The ways to fill the balance as the server offers them, and what a top-up comes to.
import { payRowOf, payType, type PayTypeItem } from '@/components/pay/payType';
import type { Told } from '@/utils/shape';

const amountOption = {
  /** In yuan; with 0 the user types the amount. */
  money_code: 0,
  money_show: '',
} as const;

const depositCoin = {
  coin_name: '',
  coin: '',
  /** "pay": by a purchase; any other: to an address. */
  type: '',
  address: '',
  /** The text of the address's code. */
  address_show: '',
  address_tips: '',
  /** Address of the coin's sign. */
  coin_ico: '',
  input_tips: '',
  moneyTypeArray: [amountOption],
  payTypeArray: [payType],
} as const;

export const depositOffer = { coin: '', coin_array: [depositCoin] } as const;

export type DepositCoin = Told<typeof depositCoin>;
export type DepositAmountOption = Told<typeof amountOption>;

/** What the user has chosen, each known by what it is: a new offer may have it elsewhere, or not at all. */
export interface TopUpChoice {
  option?: DepositAmountOption;
  payRow?: PayTypeItem;
  /** Whole yuan. */
  typed: string;
}

/** The first amount stands in for one that is not offered, or not any more. */
export function topUpOf({ moneyTypeArray, payTypeArray }: DepositCoin, choice: TopUpChoice) {
  const option =
    moneyTypeArray.find(({ money_code }) => money_code === choice.option?.money_code) ??
    moneyTypeArray[0];
  const isTyped = !option?.money_code;
  return {
    option,
    isTyped,
    money: isTyped ? Number(choice.typed) : option.money_code,
    payRow: payRowOf(payTypeArray, choice.payRow),
  };
}
