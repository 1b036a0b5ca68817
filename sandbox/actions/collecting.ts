// Payments that a user collects by scanning the code on the payer's phone.
import { type Actions, done, Refusal, type UserCall } from '../server/protocol';
import { worldPart } from '../server/world';
import { mayCollect } from '../world/contracts';
import { book } from '../world/ledger';
import { SALE } from '../world/mall/takings';
import { gradeOf, raiseGrade } from '../world/membership';
import { type Order, payOrder, placeOrder } from '../world/orders';
import { userByPhone, users } from '../world/users';

/** A payment code of WeChat. */
const PAYMENT_CODE = /^1[0-5]\d{16}$/;

/** By payment code. A code pays once. */
const paidOrders = worldPart(() => new Map<string, Order>());

/** `name` is a phone number, which the user types, or a user id, which the app takes from an invitation. */
function accountOf(name: string) {
  const account = userByPhone(name) ?? users().get(name);
  if (name && !account) throw new Refusal('该账户尚未注册');
  return account;
}

/**
 * Answers a code that this user has already used. The first answer may have been lost, so the same payment again is a
 * success; another payment needs a new code.
 */
function answerUsedCode({ price, fields }: Order, { field }: UserCall) {
  const isSame = ['amount', 'account', 'grade'].every((name) => fields[name] === field(name));
  const text = `该付款码此前已付款，${price}元已到账`;
  if (isSame) return done(`${text}，未重复收款`);
  throw new Refusal(`${text}；本次未收款，请对方刷新付款码`);
}

export const actions: Actions = {
  huifu_payment_micropay(call) {
    const { user, field } = call;
    const code = field('auth_code');
    const grade = Number(field('grade'));
    if (!mayCollect(user)) throw new Refusal('收款签约尚未生效，请先完成签约');
    const account = accountOf(field('account'));
    const paid = paidOrders().get(code);
    if (paid?.user === user) return answerUsedCode(paid, call);
    if (!PAYMENT_CODE.test(code) || paid) throw new Refusal('付款码已失效，请对方刷新后重试');
    const title = SALE.scan;
    const order = placeOrder(call, {
      title,
      price: Number(field('amount')).toFixed(2),
      deliver({ price, number }) {
        book(user, { purpose: 'sale', title, amount: price, order: number });
        if (account && gradeOf(account).index < grade) raiseGrade(account, grade);
      },
    });
    payOrder(order);
    paidOrders().set(code, order);
    return done(`收款成功，已到账${order.price}元`);
  },
};
