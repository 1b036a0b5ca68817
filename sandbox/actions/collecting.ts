// Money that users collect by the code on the payer's phone.
import { type Actions, done, Refusal } from '../server/protocol';
import { worldPart } from '../server/world';
import { mayCollect } from '../world/contracts';
import { book } from '../world/ledger';
import { gradeOf, raiseGrade } from '../world/membership';
import { payOrder, placeOrder } from '../world/orders';
import { userByPhone, users } from '../world/users';

/** The digits of a payment code of WeChat. */
const PAYMENT_CODE = /^1[0-5]\d{16}$/;

/** Each pays once. */
const usedCodes = worldPart(() => new Set<string>());

/** Its phone number is typed, its id comes from an invitation. */
function accountOf(name: string) {
  const account = userByPhone(name) ?? users().get(name);
  if (name && !account) throw new Refusal('该账户尚未注册');
  return account;
}

export const actions: Actions = {
  huifu_payment_micropay(call) {
    const { user, field } = call;
    const code = field('auth_code');
    const grade = Number(field('grade'));
    if (!mayCollect(user)) throw new Refusal('收款签约尚未生效，请先完成签约');
    const account = accountOf(field('account'));
    if (!PAYMENT_CODE.test(code) || usedCodes().has(code)) {
      throw new Refusal('付款码已失效，请对方刷新后重试');
    }
    const title = '扫码收款';
    const order = placeOrder(call, {
      title,
      price: Number(field('amount')).toFixed(2),
      deliver({ price, number }) {
        book(user, { purpose: 'deposit', title, amount: price, order: number });
        if (account && gradeOf(account).index < grade) raiseGrade(account, grade);
      },
    });
    payOrder(order);
    usedCodes().add(code);
    return done(`收款成功，已到账${order.price}元`);
  },
};
