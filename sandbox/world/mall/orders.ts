// The orders of the mall. An order belongs to one shop, so a cart with goods of several shops becomes several orders.
import { BC } from '../../../src/utils/number';
import { type Answer, Refusal, type UserCall } from '../../server/protocol';
import { worldCounter, worldPart } from '../../server/world';
import { giveBeans } from '../exchanges';
import { book } from '../ledger';
import type { Order as Payment } from '../orders';
import { buy, payTypeNameOf } from '../payments';
import type { User } from '../users';
import { type Address, addressOf } from './addresses';
import { type Basket, cartOf, type Line, linesOf, pointsIn, readBasket, sumsOf } from './cart';
import { everyGoods } from './goods';
import { ownerOf } from './merchants';
import { LAST_NUMBER, pastOrders } from './pastOrders';
import { openShops, type Shop } from './shops';
import { saleOf } from './takings';

export type MallState = 'unpaid' | 'paid' | 'sent' | 'finished' | 'returned';

export type Step = 'placed' | 'paid' | 'sent' | 'finished' | 'returned';

export interface MallOrder {
  number: string;
  user: User;
  state: MallState;
  /** With the goods as they were bought: later changes of the goods do not change the order. */
  lines: readonly Line[];
  /** Decimal texts: the price without a membership, and the price that the buyer pays. */
  full: string;
  toPay: string;
  address: Address;
  times: Partial<Record<Step, Date>>;
  /** The name of the way to pay; "" before the payment. */
  payWay: string;
  payment: string;
  carrier: string;
  parcel: string;
  /** Why the buyer has returned the goods. */
  reason: string;
  /** The shop keeps the goods until the buyer requests the parcel. */
  isKept: boolean;
  isRefunded: boolean;
  /** The order is no longer listed, but its payment page can still be open. */
  isCancelled?: boolean;
}

const orders = worldPart(pastOrders);

const newNumber = worldCounter(LAST_NUMBER + 1);

export const mallOrdersOf = (user: User) => orders().filter((order) => order.user === user);

export function mallOrderOf(user: User, number: string) {
  const order = mallOrdersOf(user).find((each) => each.number === number);
  if (!order) throw new Refusal('订单不存在');
  return order;
}

function moveOn(order: MallOrder, state: MallState, step: Step) {
  order.state = state;
  order.times[step] = new Date();
}

/** The lines, grouped by shop. */
const partsOf = (lines: readonly Line[]) =>
  openShops()
    .map(({ id }) => lines.filter(({ goods }) => goods.shop.id === id))
    .filter(({ length }) => length > 0);

/** Places the orders and starts their payment. Refuses if the price is no longer the one that the buyer has seen. */
export function orderGoods(call: UserCall): Answer {
  const { user, field } = call;
  const lines = linesOf(readBasket(field('shop_id_str')));
  const price = sumsOf(user, lines).toPay;
  if (price !== field('bouns_sum')) throw new Refusal('商品价格已变动，请确认后重新下单');
  const address = { ...addressOf(user, field('address_number')) };
  const placed = partsOf(lines).map((part): MallOrder => ({
    number: `M${newNumber()}`,
    user,
    state: 'unpaid',
    lines: part,
    ...sumsOf(user, part),
    address,
    times: { placed: new Date() },
    payWay: '',
    payment: '',
    carrier: '',
    parcel: '',
    reason: '',
    isKept: false,
    isRefunded: false,
  }));
  // The goods stay in the cart until they are paid, so that another phone can't pay the same cart as well.
  const cart = field('buy_type') === 'car' ? cartOf(user) : null;
  const check = () => {
    if (placed.some(({ isCancelled }) => isCancelled)) throw new Refusal('订单已取消');
    if (cart && !lines.every(({ goods }) => cart.has(goods.id)))
      throw new Refusal('购物车已变动，请重新下单');
  };
  const deliver = (payment: Payment) => {
    for (const order of placed) {
      moveOn(order, 'paid', 'paid');
      Object.assign(order, { payWay: payTypeNameOf(payment), payment: payment.number });
    }
    for (const { goods } of lines) cart?.delete(goods.id);
  };
  const answer = buy(call, { title: '商城订单', price, check, deliver });
  orders().unshift(...placed);
  return answer;
}

/** The buyer confirms the parcel, and gets the Qiv豆 for it. The merchant gets the money. */
export function receive(order: MallOrder) {
  if (order.state !== 'sent') throw new Refusal('该订单暂不能确认收货');
  moveOn(order, 'finished', 'finished');
  const { user, lines, toPay, number } = order;
  giveBeans(user, pointsIn(lines));
  const seller = ownerOf(lines[0]!.goods.shop);
  if (seller) book(seller, saleOf('parcel', toPay, number));
}

export function cancel(order: MallOrder) {
  if (order.state !== 'unpaid') throw new Refusal('该订单不能取消');
  order.isCancelled = true;
  orders().splice(orders().indexOf(order), 1);
}

export function sendBack(order: MallOrder, reason: string) {
  if (order.state === 'unpaid' || order.state === 'returned')
    throw new Refusal('该订单不能申请售后');
  if (order.state === 'finished') giveBeans(order.user, -pointsIn(order.lines));
  moveOn(order, 'returned', 'returned');
  Object.assign(order, { reason, isKept: false });
}

/** Returns the money at once, since the parcel has not been sent yet. */
export function refund(order: MallOrder, reason: string) {
  if (order.state !== 'paid') throw new Refusal('该订单不能申请退款');
  const { user, toPay, number } = order;
  book(user, { purpose: 'purchase', title: '商城退款', amount: toPay, order: number });
  sendBack(order, reason);
  order.isRefunded = true;
}

export function sendParcel(order: MallOrder, carrier = '顺丰速运', parcel = `SF${Date.now()}`) {
  if (order.state !== 'paid') throw new Refusal('该订单不能发货');
  moveOn(order, 'sent', 'sent');
  Object.assign(order, { carrier, parcel, isKept: false });
}

/** The paid orders of a shop. */
export const ordersOfShop = ({ id }: Shop) =>
  orders().filter(({ lines, state }) => state !== 'unpaid' && lines[0]!.goods.shop.id === id);

/** The stock of each of the goods, before all orders. */
const STOCK = 200;

/** Refuses a basket with more goods than are left. */
export function needStock(basket: Basket) {
  const ordered = (id: string) =>
    orders()
      .flatMap(({ lines }) => lines)
      .reduce((all, { goods, sum }) => (goods.id === id ? all + sum : all), 0);
  const missing = everyGoods().find(({ id }) => (basket.get(id) ?? 0) + ordered(id) > STOCK);
  if (missing) throw new Refusal(`${missing.name}库存不足`);
}

export const discountOf = ({ full, toPay }: Pick<MallOrder, 'full' | 'toPay'>) =>
  BC.sub(full, toPay).toFixed(2);
