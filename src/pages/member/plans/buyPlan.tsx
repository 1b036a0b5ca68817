// The two ways to become a member, both on the payment sheet: paying for a plan, or redeeming a code.
import type { Fields } from '@/app/server/Http';
import { findFault, type FormCheck } from '@/components/form/findFault';
import { openCheckout } from '@/components/pay/checkout';
import type { PopPayStepItem } from '@/components/pay/PopPay';
import { type PayTypeItem, payTypeCheck } from '@/components/pay/payType';
import { PayWay } from '@/components/pay/PayWay';

import type { Plan, PlanChoice } from './plan';

interface Order {
  amount: string;
  payType: string;
  /** The payment method as the buyer sees it. */
  shown: PopPayStepItem['value'];
  fields: Fields;
}

const order = (plan: Plan, payRow: PayTypeItem | undefined, { amount, payType, ...more }: Order) =>
  openCheckout({
    type: ['button', '订阅确认', plan.money_name, amount, '', '', '立即支付'],
    items: [{ label: '支付方式', value: more.shown }],
    action: 'card_pay',
    fields: { grade: plan.money_code, ...more.fields },
    payType,
    bankKey: payRow?.card_key,
    record: ['VipSubRecord'],
  });

export function payForPlan(
  { plan, payRow }: PlanChoice,
  payList: FormCheck[2],
  fields: Fields = {},
) {
  if (findFault([[plan !== undefined, '请选择会员套餐'], payTypeCheck(payRow, payList)])) return;
  order(plan!, payRow, {
    amount: plan!.money_true,
    payType: payRow!.number!,
    shown: <PayWay {...payRow} />,
    fields,
  });
}

export const redeemCode = ({ plan, payRow }: PlanChoice, code: string) =>
  order(plan!, payRow, {
    amount: '￥0.00',
    payType: 'card',
    shown: ['兑换码', code],
    fields: { card_number: code },
  });
