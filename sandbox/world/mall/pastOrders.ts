// Orders of the mall from before the start of the sandbox.
import { daysFrom } from '../clock';
import { places } from '../places';
import { neighbours, users } from '../users';
import { addressesOf } from './addresses';
import { linesOf, sumsOf } from './cart';
import { goods } from './goods';
import type { MallOrder, MallState, Step } from './orders';

const FIRST_NUMBER = 500_201;
/** How many days ago each step was, by the state of the order. */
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

/** The orders of 林晓雨. The latest is the first. */
function ownOrders() {
  const user = users().get('100286')!;
  return PAST.map(([state, lines, more], index): MallOrder => {
    const ordered = linesOf(new Map(Object.entries(lines)));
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
      lines: ordered,
      ...sumsOf(user, ordered),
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

/** The orders of other users at 山青家居. */
function salesOnline() {
  const buyers = neighbours();
  const offers = goods.filter(({ shop }) => shop.name === SELLER);
  const sold: MallState[] = [];
  return Array.from({ length: SALES }, (_, index): MallOrder => {
    const user = buyers[(index * 5) % buyers.length]!;
    const lines = [{ goods: offers[(index * 7) % offers.length]!, sum: 1 + (index % 3) }];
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
      lines,
      ...sumsOf(user, lines),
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

export const pastOrders = () => [...ownOrders(), ...salesOnline()];

/** The highest number of these orders. */
export const LAST_NUMBER = FIRST_NUMBER + PAST.length;
