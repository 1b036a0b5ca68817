// What the users have bought. An order is placed, then paid or refused, and delivered in the end.
import { Refusal, type UserCall } from '../server/protocol';
import { worldPart } from '../server/world';
import type { User } from './users';

export interface Purchase {
  title: string;
  /** Decimal text. */
  price: string;
  /** Refuses, by throwing, what can't be bought now: when it is ordered, and again when it is paid. */
  check?(): void;
  /** Gives the user what was bought. */
  deliver?(order: Order): void;
}

export interface Order extends Purchase {
  number: string;
  user: User;
  /** The action that has placed it and what was sent along: the goods, the address and whatever a list of orders tells. */
  action: string;
  fields: Record<string, string>;
  /** Changes when the server lets it be paid in another way. */
  payType: string;
  state: 'placed' | 'delivered' | 'refused';
  time: Date;
}

const FIRST_NUMBER = 80_001;

const orders = worldPart(() => new Map<string, Order>());

export function placeOrder({ user, action, fields }: UserCall, purchase: Purchase): Order {
  if (!(Number(purchase.price) >= 0)) throw new Refusal('金额不正确');
  purchase.check?.();
  const number = `Q${FIRST_NUMBER + orders().size}`;
  const order: Order = {
    ...purchase,
    number,
    user,
    action,
    fields,
    payType: fields.pay_type ?? '',
    state: 'placed',
    time: new Date(),
  };
  orders().set(number, order);
  return order;
}

/** `takePayment` refuses by throwing. */
export function payOrder(order: Order, takePayment = () => {}) {
  if (order.state !== 'placed') throw new Refusal('订单已处理，请勿重复支付');
  try {
    order.check?.();
    takePayment();
  } catch (refusal) {
    order.state = 'refused';
    throw refusal;
  }
  order.deliver?.(order);
  order.state = 'delivered';
}

export function findOrder(number: string) {
  const order = orders().get(number);
  if (!order) throw new Refusal('订单不存在');
  return order;
}

/** The latest first: those that one action has placed. */
export const ordersOf = (user: User, action: string) =>
  [...orders().values()]
    .filter((order) => order.user === user && order.action === action)
    .reverse();
