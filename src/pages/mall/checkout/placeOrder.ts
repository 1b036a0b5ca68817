// Opens the payment sheet to confirm an order, and to pay it with the chosen method.
import { openCheckout } from '@/components/pay/checkout';
import type { PayTypeItem } from '@/components/pay/payType';

import {
  addressNumberOf,
  linesOf,
  type OrderCheckedSummary,
  payableText,
  shopIdStr,
} from './orderSummary';

interface Order {
  summary: OrderCheckedSummary;
  payRow: PayTypeItem;
  /** "car": from the cart, "goods": from the page of a product. */
  buy_type: string;
  onRefusal(): void;
  /** Opens the buyer's orders. */
  showResult(): void;
}

export const placeOrder = ({ summary, payRow, onRefusal, showResult, ...fields }: Order) =>
  openCheckout({
    type: [
      'button',
      '提交订单',
      '',
      { text: `支付${payableText(summary)}`, style: { fontSize: 14 } },
    ],
    action: 'order_create',
    fields: {
      ...fields,
      address_number: addressNumberOf(summary),
      pay_group: summary.payGroupArray[0]?.g_pay_type ?? '',
      shop_id_str: shopIdStr(linesOf(summary.goodsResultData)),
      bouns_sum: summary.OrderMoneyPaySum,
      tips: '',
      wx_openid: '',
    },
    payType: payRow.number ?? '',
    bankKey: payRow.card_key,
    onRefusal,
    record: ['MallOrder'],
    showResult,
  });
