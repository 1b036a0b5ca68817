// The orders of the mall: one for each shop, from the payment to the parcel and maybe back.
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
  /** As they were bought: what becomes of the goods later changes no order. */
  lines: readonly Line[];
  /** Decimal texts: what the goods cost, and what the buyer pays for them. */
  full: string;
  toPay: string;
  address: Address;
  times: Partial<Record<Step, Date>>;
  /** As the buyer sees it. */
  payWay: string;
  payment: string;
  carrier: string;
  parcel: string;
  /** Why it went back. */
  reason: string;
  /** Bought to be kept by the shop, which sends it when the buyer asks. */
  isKept: boolean;
  /** The buyer has the money again. */
  isRefunded: boolean;
  /** No longer listed; its payment page may still be open. */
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

/** The lines by the shop that sends them. */
const partsOf = (lines: readonly Line[]) =>
  openShops()
    .map(({ id }) => lines.filter(({ goods }) => goods.shop.id === id))
    .filter(({ length }) => length > 0);

/** Orders what was sent along, and pays it as its `pay_type` says: no other sum than the buyer has seen. */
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
  // The goods stay in the cart until they are paid: another phone may have ordered them as well.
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

/** Now the buyer gets the Qiv豆 that came with the goods, and the shop its money. */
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

/** What has not left the shop yet is paid back at once. */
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

/** What a shop has sold: each order is one shop's alone. */
export const ordersOfShop = ({ id }: Shop) =>
  orders().filter(({ lines, state }) => state !== 'unpaid' && lines[0]!.goods.shop.id === id);

/** How many of each goods the shops still have; what was ordered is no longer there. */
const STOCK = 200;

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
