// What the server offers on the pages that sell memberships, and what the user has chosen of it.
import { payRowOf, payType, type PayTypeItem } from '@/components/pay/payType';
import type { Told } from '@/utils/shape';

const plan = {
  money_name: '',
  money_tips: '',
  /** The price as it is shown, with its sign. */
  money_true: '',
  /** The captain's, as it stands at the end of the page. */
  money_price: '',
  /** A few words over the plan. */
  money_title: '',
  /** Sent as `grade`. */
  money_code: '',
  /** 1: paid with a redeem code. */
  is_max2: 0,
  /** A note, the words in it that lead to the agreement, and the name of that page. */
  tips01: '',
  tips02: '',
  tips03: '',
} as const;

const notice = { ico: '', name: '' } as const;

export const planOffer = {
  memberTypeArray: [plan],
  payTypeArray: [payType],
  /** Who has become a member lately. */
  openTypeArray: [notice],
  nickname: '',
  user_grade_name: '',
  /** How long the membership runs. */
  is_open: '',
  user_headimg: '',
} as const;

export const captainOffer = {
  ...planOffer,
  user_grade: 0,
  bounsArray: [{ ico: '', title: '', content: '' }],
} as const;

export type Plan = Told<typeof plan>;
export type Notice = Told<typeof notice>;
export type PlanOffer = Told<typeof planOffer>;
export type CaptainOffer = Told<typeof captainOffer>;

export interface PlanChoice {
  plan?: Plan;
  payRow?: PayTypeItem;
}

export const needsCode = (plan: Plan | undefined) => plan?.is_max2 === 1;

/**
 * What was chosen, as the offer has it now; the first plan stands in for one that is gone.
 * `entry` is the place of the plan with which the page was opened; where there is none, none is chosen.
 */
export function choiceIn(offer: PlanOffer, chosen: PlanChoice, entry = 0): PlanChoice {
  const plans = offer.memberTypeArray;
  return {
    plan: chosen.plan
      ? (plans.find(({ money_code }) => money_code === chosen.plan!.money_code) ?? plans[0])
      : plans[entry],
    payRow: payRowOf(offer.payTypeArray, chosen.payRow),
  };
}
