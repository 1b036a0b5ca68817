// The ways to top up the balance that the server offers, and the amount of a top-up.
import { payRowOf, payType, type PayTypeItem } from '@/components/pay/payType';
import type { Told } from '@/utils/shape';

const amountOption = {
  /** In yuan; 0: the user types the amount. */
  money_code: 0,
  money_show: '',
} as const;

const depositCoin = {
  coin_name: '',
  coin: '',
  /** "pay": by a purchase; otherwise by coins sent to the address. */
  type: '',
  address: '',
  /** Content of the address's QR code. */
  address_show: '',
  address_tips: '',
  /** Address of the coin's logo. */
  coin_ico: '',
  input_tips: '',
  moneyTypeArray: [amountOption],
  payTypeArray: [payType],
} as const;

export const depositOffer = { coin: '', coin_array: [depositCoin] } as const;

export type DepositCoin = Told<typeof depositCoin>;
export type DepositAmountOption = Told<typeof amountOption>;

/** The user's choices. They are looked up in each new offer, which may have another order or no longer contain them. */
export interface TopUpChoice {
  option?: DepositAmountOption;
  payRow?: PayTypeItem;
  /** Whole yuan. */
  typed: string;
}

/** If the chosen amount is missing in the offer, the first amount is used. */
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
