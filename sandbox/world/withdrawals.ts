// Withdrawals to bank cards. The money leaves the balance at once and reaches the card a day later.
import { Refusal, type UserCall } from '../server/protocol';
import { worldPart } from '../server/world';
import { type BankCard, cardOf } from './bankCards';
import { daysFrom } from './clock';
import { book, type Entry, entriesOf, needsBalance } from './ledger';
import { totalOf } from './money';
import { ordersOf, payOrder, placeOrder } from './orders';
import type { User } from './users';

type Target = Pick<BankCard, 'bank' | 'cardNo'>;

/** The card of each withdrawal, by order. Kept here, since the user can unbind the card later. */
const targets = worldPart(
  () =>
    new Map<string, Target>([
      ['Q79467', { bank: '工商银行', cardNo: '6222021234567890' }],
      ['Q79986', { bank: '招商银行', cardNo: '6214830123458821' }],
      ['Q79951', { bank: '中国银行', cardNo: '6217850098760467' }],
      ['Q79957', { bank: '建设银行', cardNo: '6217001180023194' }],
      ['Q79981', { bank: '建设银行', cardNo: '6217001180023194' }],
    ]),
);

export const targetOf = ({ order }: Entry) => targets().get(order)!;

export const hasArrived = ({ purpose, time }: Entry) =>
  purpose !== 'withdrawal' || daysFrom(time, 1) <= new Date();

/** Returns the number that the confirmation needs. */
export function requestWithdrawal(call: UserCall) {
  const { user, field } = call;
  const money = field('money');
  if (!/^[1-9]\d{0,8}$/.test(money)) throw new Refusal('提现金额须为整数');
  const card = cardOf(user, 'payout', field('bank_code'));
  needsBalance(user, money);
  const { number } = placeOrder(call, { title: '余额提现', price: `${money}.00` });
  targets().set(number, card);
  return number;
}

/** A repeated confirmation does nothing, and is a success as well. */
export function confirmWithdrawal(user: User, number: string) {
  const order = ordersOf(user, 'output').find((each) => each.number === number);
  if (!order) throw new Refusal('提现订单不存在');
  if (order.state === 'delivered') return;
  const { title, price } = order;
  payOrder(order, () =>
    book(user, { purpose: 'withdrawal', title, amount: `-${price}`, order: number }),
  );
}

/** The sums that have reached the cards, and that are still on their way. */
export function withdrawnSums(user: User) {
  const sumOf = (entries: readonly Entry[]) =>
    totalOf(entries.map(({ amount }) => amount.replace('-', '')));
  const entries = entriesOf(user, 'withdrawal');
  return {
    arrived: sumOf(entries.filter(hasArrived)),
    onTheWay: sumOf(entries.filter((entry) => !hasArrived(entry))),
  };
}
