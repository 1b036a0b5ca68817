// The orders of the mall: one for each shop, from the payment to the parcel and maybe back.
import { BC } from '../../../src/utils/number';
import { type Answer, Refusal, type UserCall } from '../../server/protocol';
import { worldPart } from '../../server/world';
import { daysFrom } from '../clock';
import { book } from '../ledger';
import type { Order as Payment } from '../orders';
import { buy, payTypeNameOf } from '../payments';
import { places } from '../places';
import { type User, users } from '../users';
import { type Address, addressesOf, addressOf } from './addresses';
import { type Basket, cartOf, readBasket, sumsOf } from './cart';
import { everyGoods, goods, goodsOf } from './goods';
import { openShops, type Shop } from './shops';

export type MallState = 'unpaid' | 'paid' | 'sent' | 'finished' | 'returned';

type Step = 'placed' | 'paid' | 'sent' | 'finished' | 'returned';

export interface MallOrder {
  number: string;
  user: User;
  state: MallState;
  goods: Basket;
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
}

const FIRST_NUMBER = 500_201;
const DAYS: Record<MallState, Partial<Record<Step, number>>> = {
  unpaid: { placed: 0.02 },
  paid: { placed: 1, paid: 0.99 },
  sent: { placed: 3, paid: 2.99, sent: 2 },
  finished: { placed: 5, paid: 4.99, sent: 4, finished: 0.05 },
  returned: { placed: 45, paid: 44.9, sent: 44, finished: 42, returned: 40 },
};

const PAST: [MallState, Record<string, number>, Partial<MallOrder>?][] = [
  ['unpaid', { 70041: 1 }],
  ['paid', { 70008: 1, 70003: 2 }],
  ['paid', { 70073: 12 }, { isKept: true }],
  ['sent', { 70068: 1 }],
  ['sent', { 70034: 1, 70038: 1 }],
  ['finished', { 70091: 1, 70092: 1 }],
  ['finished', { 70018: 1 }],
  ['returned', { 70055: 1 }, { reason: '尺码不合适' }],
];

/** The latest first. */
function ownOrders() {
  const user = users().get('100286')!;
  return PAST.map(([state, lines, more], index): MallOrder => {
    const basket = new Map(Object.entries(lines));
    const isPaid = state !== 'unpaid';
    const isSent = isPaid && state !== 'paid';
    const times = Object.entries(DAYS[state]).map(([step, days]) => [
      step,
      daysFrom(new Date(), -days - index / 9),
    ]);
    return {
      number: `M${FIRST_NUMBER + PAST.length - index}`,
      user,
      state,
      goods: basket,
      ...sumsOf(user, basket),
      address: { ...addressesOf(user)[0]! },
      times: Object.fromEntries(times),
      payWay: isPaid ? '余额支付' : '',
      payment: isPaid ? `2026${71_200_345 + index * 917}` : '',
      carrier: isSent ? '顺丰速运' : '',
      parcel: isSent ? `SF13${40_288_117_020 + index * 7}` : '',
      reason: '',
      isKept: false,
      isRefunded: false,
      ...more,
    };
  });
}

const SELLER = '山青家居';
const SALES = 33;
const DAYS_BETWEEN_SALES = 1.3;
const SALES_STATES: MallState[] = ['paid', 'sent', 'finished', 'finished', 'finished', 'returned'];

/** What people of the town have bought of a shop that sends its goods. */
function salesOnline() {
  const buyers = [...users().values()].filter(({ tradePassword }) => !tradePassword);
  const offers = goods.filter(({ shop }) => shop.name === SELLER);
  const sold: MallState[] = [];
  return Array.from({ length: SALES }, (_, index): MallOrder => {
    const user = buyers[(index * 5) % buyers.length]!;
    const basket = new Map([[offers[(index * 7) % offers.length]!.id, 1 + (index % 3)]]);
    const state = SALES_STATES[(index * 5 + Math.floor(index / 6)) % SALES_STATES.length]!;
    const daysBefore = sold.filter((each) => each === state).length * DAYS_BETWEEN_SALES;
    sold.push(state);
    const isSent = state !== 'paid';
    const place = places[(index * 11) % places.length]!;
    const times = Object.entries(DAYS[state]).map(([step, days]) => [
      step,
      daysFrom(new Date(), -days - daysBefore),
    ]);
    return {
      number: `M${FIRST_NUMBER - 100 + index}`,
      user,
      state,
      goods: basket,
      ...sumsOf(user, basket),
      address: {
        number: `S${index}`,
        name: user.nickname,
        mobile: user.phone,
        province: place.city,
        city: place.city,
        area: place.district,
        address: `${place.street}${place.number}${1 + (index % 20)}室`,
        isDefault: false,
        date: '',
      },
      times: Object.fromEntries(times),
      payWay: index % 2 ? '余额支付' : '微信支付',
      payment: `2026${81_300_145 + index * 523}`,
      carrier: isSent ? '顺丰速运' : '',
      parcel: isSent ? `SF13${50_288_117_020 + index * 13}` : '',
      reason: state === 'returned' ? '颜色与图片不符' : '',
      isKept: false,
      isRefunded: state === 'returned' && index % 2 === 0,
    };
  });
}

const orders = worldPart(() => [...ownOrders(), ...salesOnline()]);

/** No number comes twice, also when orders have been cancelled since. */
const newNumber = worldPart(() => {
  let last = FIRST_NUMBER + PAST.length;
  return () => `M${++last}`;
});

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

/** The parts of a basket by the shop that sends them. */
const partsOf = (basket: Basket) =>
  openShops()
    .map((shop) => new Map([...basket].filter(([id]) => goodsOf(id).shop.id === shop.id)))
    .filter(({ size }) => size > 0);

/** Orders what was sent along, and pays it as its `pay_type` says. */
export function orderGoods(call: UserCall): Answer {
  const { user, field } = call;
  const basket = readBasket(field('shop_id_str'));
  const address = { ...addressOf(user, field('address_number')) };
  const placed = partsOf(basket).map((part): MallOrder => ({
    number: newNumber()(),
    user,
    state: 'unpaid',
    goods: part,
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
  const deliver = (payment: Payment) => {
    for (const order of placed) {
      moveOn(order, 'paid', 'paid');
      Object.assign(order, { payWay: payTypeNameOf(payment), payment: payment.number });
    }
  };
  const answer = buy(call, { title: '商城订单', price: sumsOf(user, basket).toPay, deliver });
  orders().unshift(...placed);
  if (field('buy_type') === 'car') for (const id of basket.keys()) cartOf(user).delete(id);
  return answer;
}

export function receive(order: MallOrder) {
  if (order.state !== 'sent') throw new Refusal('该订单暂不能确认收货');
  moveOn(order, 'finished', 'finished');
}

export function cancel(order: MallOrder) {
  if (order.state !== 'unpaid') throw new Refusal('该订单不能取消');
  orders().splice(orders().indexOf(order), 1);
}

export function sendBack(order: MallOrder, reason: string) {
  if (order.state === 'unpaid' || order.state === 'returned')
    throw new Refusal('该订单不能申请售后');
  moveOn(order, 'returned', 'returned');
  order.reason = reason;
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
  orders().filter(
    ({ goods: basket, state }) =>
      state !== 'unpaid' && goodsOf([...basket.keys()][0]!).shop.id === id,
  );

/** How many of each goods the shops still have; what was ordered is no longer there. */
const STOCK = 200;

export function needStock(basket: Basket) {
  const ordered = (id: string) =>
    orders().reduce((sum, order) => sum + (order.goods.get(id) ?? 0), 0);
  const missing = everyGoods().find(({ id }) => (basket.get(id) ?? 0) + ordered(id) > STOCK);
  if (missing) throw new Refusal(`${missing.name}库存不足`);
}

export const discountOf = ({ full, toPay }: Pick<MallOrder, 'full' | 'toPay'>) =>
  BC.sub(full, toPay).toFixed(2);
