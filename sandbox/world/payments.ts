// The ways to pay, and what happens to an order with each of them.
import type { payType } from '../../src/components/pay/payType';
import type { OrderSummary, PayOrderInfo } from '../../src/components/pay/ThirdPayer';
import { type Answer, done, Refusal, type Sent, type UserCall } from '../server/protocol';
import { bankLogo, cardOf, cardsOf, nameOf } from './bankCards';
import { needsCheck } from './checks';
import { balanceOf, book, needsBalance } from './ledger';
import { findOrder, type Order, payOrder, placeOrder, type Purchase } from './orders';
import { picture } from './pictures';
import { redeem, unusedCode } from './redeemCodes';
import type { User } from './users';

export const SMS_CODE = '246810';

/** The rows of the payment sheet. The balance can be chosen if it covers `price`, the lowest price on offer. */
export function payTypes(user: User, price = '0.01'): Sent<typeof payType>[] {
  const balance = balanceOf(user);
  const row = (number: string, name: string, more: Partial<Sent<typeof payType>> = {}) => ({
    ico: picture('pay', number || 'bank'),
    name,
    money: '',
    number,
    card_key: '',
    is_pay: 1,
    is_add: 0,
    ...more,
  });
  return [
    row('balance', '余额支付', {
      money: `余额 ${balance}`,
      is_pay: Number(balance) >= Number(price) ? 1 : 0,
    }),
    ...cardsOf(user, 'pay').map((card) =>
      row('bank', nameOf(card), { card_key: card.key, ico: bankLogo(card.bank) }),
    ),
    row('newalipay', '支付宝'),
    row('newwxpay', '微信支付'),
    row('quickpayh5', '银联在线支付'),
    row('scanpay', '扫码支付'),
    row('', '银行卡快捷支付', { is_pay: 0, is_add: 1 }),
  ];
}

/** The name of an order's way to pay, for the records. */
export function payTypeNameOf({ user, payType, fields }: Order) {
  if (payType === 'card') return '兑换码';
  const row = payTypes(user).find(
    ({ number, card_key }) => number === payType && card_key === (fields.bank_key ?? ''),
  );
  return String(row?.name ?? '银行卡');
}

/** The icon of a way to pay. `way` is a name that `payTypeNameOf` has returned. */
export const payIconOf = (user: User, way: string) =>
  String(payTypes(user).find(({ name }) => name === way)?.ico ?? '');

/** Refuses a balance that is too low, a used code and an unbound bank card. */
function checkPayment({ user, field }: UserCall, price: string) {
  const payType = field('pay_type');
  if (payType === 'balance') needsBalance(user, price);
  if (payType === 'card') unusedCode(field('card_number'));
  if (payType === 'bank') cardOf(user, 'pay', field('bank_key'));
}

/** Places an order, and pays it or starts the payment, by the field `pay_type`. */
export function buy(call: UserCall, purchase: Purchase): Answer {
  needsCheck(call);
  const { user, origin, field } = call;
  const order = placeOrder(call, {
    ...purchase,
    check() {
      purchase.check?.();
      checkPayment(call, purchase.price);
    },
  });
  const { number, title, price } = order;
  const payAddress = `${origin}/pay?order=${number}`;
  switch (order.payType) {
    case 'balance':
      payOrder(order, () =>
        book(user, { purpose: 'purchase', title, amount: `-${price}`, order: number }),
      );
      return done('支付成功', recordOf(order));
    case 'card':
      payOrder(order, () => redeem(field('card_number')));
      return done('兑换成功', recordOf(order));
    case 'bank':
      return done('短信验证码已发送', recordOf(order, { quick_pay_number: number }));
    case 'scanpay':
      return done(
        '请扫码付款',
        recordOf(order, {
          alipayResult: {
            code: payAddress,
            order: number,
            amount: price,
            time: '请在 15 分钟内完成付款',
            allow: ['weixin', 'alipay', 'upwallet'],
          },
        }),
      );
    default:
      return done('订单已提交', recordOf(order, { alipayResult: payAddress }));
  }
}

/** The answer to a placed order. The app reads the members that its way to pay needs. */
const recordOf = (
  { number, payType, title, price }: Order,
  more: Partial<PayOrderInfo> = {},
): Partial<PayOrderInfo & OrderSummary> => ({
  number,
  orderNumber: number,
  pay_type: payType,
  title,
  pay_money: price,
  NowMoneySum: price,
  alipayResult: '',
  quick_pay_number: '',
  ...more,
});

/** Pays an order by bank card after the user has typed the SMS code. */
export function confirmBankOrder({ field }: UserCall): Answer {
  const order = findOrder(field('number'));
  if (field('sms_code') !== SMS_CODE) throw new Refusal('短信验证码错误');
  payOrder(order);
  return done('支付成功', recordOf(order));
}

const PAY_BUTTON = `<button>确认付款</button>
<script>
  const button = document.querySelector('button');
  button.onclick = async () => {
    const answer = await fetch(location.href, { method: 'POST' });
    if (!answer.ok) return (button.textContent = await answer.text());
    const text = JSON.stringify({ state: 'paid' });
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else parent.postMessage(text, '*');
    location.reload();
  };
</script>`;

/** The web page on which the user pays an order outside the app. After the payment it shows the success. */
export const payPage = ({ number, price, state }: Order) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>收银台</title>
<link rel="icon" href="data:,">
<style>
  body { margin: 0; padding: 48px 24px; font: 15px sans-serif; text-align: center; color: #1f2329 }
  b { display: block; margin: 16px 0 40px; font-size: 34px }
  p { color: #07a955; font-size: 20px }
  button { width: 100%; height: 48px; border: 0; border-radius: 8px; background: #e60012; color: #fff; font-size: 16px }
</style>
<div>订单 ${number}</div>
<b>￥${price}</b>
${state === 'delivered' ? '<p>付款成功</p>' : PAY_BUTTON}
`;
