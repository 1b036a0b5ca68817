// How purchases are paid here: the pay types on offer, what each does with an order, and the bank's SMS.
import { needsCheck } from './checks';
import { type Answer, done, Refusal, type UserCall } from '../server/protocol';
import type { User } from './users';
import { worldPart } from '../server/world';

export const SMS_CODE = '246810';

/** Orders that wait for the bank's SMS code, by the key that the app sends back. */
const bankOrders = worldPart(() => new Map<string, { pay(): void }>());
let lastNumber = 80_000;

const BANK_CARD = { name: '招商银行储蓄卡 (8821)', card_key: 'cmb-8821' };

/** The rows that a purchase may be paid with. */
export function payTypes({ balance }: User, origin: string) {
  const icon = (kind: string) => `${origin}/picture/pay/${kind}.svg`;
  const row = (number: string, name: string, money = '') => ({
    ico: icon(number),
    name,
    money,
    number,
    card_key: '',
    is_pay: 1,
    is_add: 0,
  });
  return [
    { ...row('balance', '余额支付', `余额 ${balance}`), is_pay: Number(balance) > 0 ? 1 : 0 },
    { ...row('bank', BANK_CARD.name), card_key: BANK_CARD.card_key },
    row('newalipay', '支付宝'),
    row('newwxpay', '微信支付'),
    row('quickpayh5', '银联在线支付'),
    row('scanpay', '扫码支付'),
    { ...row('', '银行卡快捷支付'), is_add: 1 },
  ];
}

interface Purchase {
  title: string;
  /** Decimal text. */
  money: string;
  /** What the user has once the purchase is paid. */
  deliver?: () => void;
}

/** Exact to the cent. */
const cents = (money: string) => Math.round(Number(money) * 100);

function pay(user: User, { money, deliver }: Purchase) {
  const left = cents(user.balance) - cents(money);
  if (left < 0) throw new Refusal('余额不足');
  user.balance = (left / 100).toFixed(2);
  deliver?.();
}

/** Places an order and pays it as its `pay_type` says. */
export function placeOrder(call: UserCall, purchase: Purchase): Answer {
  needsCheck(call);
  const { user, origin, field } = call;
  const number = `Q${(lastNumber += 1)}`;
  const pay_type = field('pay_type');
  const order = {
    number,
    orderNumber: number,
    pay_type,
    title: purchase.title,
    pay_money: purchase.money,
    NowMoneySum: purchase.money,
    alipayResult: '' as unknown,
    quick_pay_number: '',
  };
  const payPage = `${origin}/pay?order=${number}&money=${purchase.money}`;
  switch (pay_type) {
    case 'balance':
      pay(user, purchase);
      return done('支付成功', order);
    case 'card':
      if (!field('card_number').startsWith('QIV')) throw new Refusal('兑换码无效');
      purchase.deliver?.();
      return done('兑换成功', order);
    case 'bank':
      bankOrders().set(number, { pay: () => purchase.deliver?.() });
      return done('短信验证码已发送', { ...order, quick_pay_number: number });
    case 'scanpay':
      return done('请扫码付款', {
        ...order,
        alipayResult: {
          code: payPage,
          order: number,
          amount: purchase.money,
          time: '请在 15 分钟内完成付款',
          allow: ['weixin', 'alipay', 'upwallet'],
        },
      });
    default:
      return done('订单已提交', { ...order, alipayResult: payPage });
  }
}

export function confirmBankOrder({ field }: UserCall): Answer {
  const order = bankOrders().get(field('number'));
  if (!order) throw new Refusal('订单不存在');
  if (field('sms_code') !== SMS_CODE) throw new Refusal('短信验证码错误');
  bankOrders().delete(field('number'));
  order.pay();
  return done('支付成功', { number: field('number'), pay_type: 'bank' });
}
