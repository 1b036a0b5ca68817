// All purchases. An order is placed first, then paid and delivered, or refused.
import { Refusal, type UserCall } from '../server/protocol';
import { worldPart } from '../server/world';
import { toCents } from './money';
import type { User } from './users';

export interface Purchase {
  title: string;
  /** Decimal text. */
  price: string;
  /** Throws a refusal if the purchase is not possible. Called when the order is placed, and again when it is paid. */
  check?(): void;
  /** Gives the user the purchase. Called after the payment. */
  deliver?(order: Order): void;
}

export interface Order extends Purchase {
  number: string;
  user: User;
  /** The action that has placed the order, and the fields that were sent with it. */
  action: string;
  fields: Record<string, string>;
  payType: string;
  state: 'placed' | 'delivered' | 'refused';
  time: Date;
}

const FIRST_NUMBER = 80_001;

const orders = worldPart(() => new Map<string, Order>());

export function placeOrder({ user, action, fields }: UserCall, purchase: Purchase): Order {
  if (toCents(purchase.price) < 0) throw new Refusal('金额不正确');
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

/** `takePayment` throws a refusal if the payment fails. */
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

/** The user's orders that this action has placed; the latest first. */
export const ordersOf = (user: User, action: string) =>
  [...orders().values()]
    .filter((order) => order.user === user && order.action === action)
    .reverse();
