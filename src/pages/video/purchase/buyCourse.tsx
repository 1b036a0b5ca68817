// Buys a course on the payment sheet, for money or for a redeem code.
import { findFault, type FormCheck } from '@/components/form/findFault';
import { openCheckout } from '@/components/pay/checkout';
import type { PopPayStepItem } from '@/components/pay/PopPay';
import { type PayTypeItem, payTypeCheck } from '@/components/pay/payType';
import { PayWay } from '@/components/pay/PayWay';

import type { CourseSale } from './sale';

export interface CourseOrder {
  number: string;
  payRow?: PayTypeItem;
  /** The text of the code field, which is sent with a payment in money too. */
  code: string;
}

interface Payment {
  amount: string;
  payType: string;
  /** The way to pay, as the payment sheet shows it. */
  shown: PopPayStepItem['value'];
}

const order = ({ number, payRow, code }: CourseOrder, { amount, payType, shown }: Payment) =>
  openCheckout({
    type: ['button', '购买确认', '', amount, '￥', '', '立即支付'],
    items: [{ label: '支付方式', value: shown }],
    action: 'video_pay',
    fields: { video_number: number, card_number: code },
    payType,
    bankKey: payRow?.card_key,
    record: ['VideoBuyRecord'],
  });

export function payForCourse(wanted: CourseOrder, { price }: CourseSale, payList: FormCheck[2]) {
  const { payRow = {} } = wanted;
  if (findFault([payTypeCheck(payRow, payList)])) return;
  order(wanted, { amount: price, payType: payRow.number ?? '', shown: <PayWay {...payRow} /> });
}

export const redeemCourse = (wanted: CourseOrder) =>
  order(wanted, { amount: '0.00', payType: 'card', shown: ['兑换码', wanted.code] });
