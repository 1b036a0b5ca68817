// The merchant's office: the shop's sales and income, its points and its virtual shares.
import type {
  contributionPage,
  contributionSummary,
} from '../../src/pages/merchant/ContributionShopCenter';
import type {
  shopAccount,
  shopLedgerPage,
} from '../../src/pages/merchant/MerchantClearingenCenter';
import type { shopIndex } from '../../src/pages/merchant/office/shopIndex';
import type { phantomStock } from '../../src/pages/merchant/PhantomStockShopCenter';
import { BC } from '../../src/utils/number';
import { type Actions, page, type Sent, type UserCall } from '../server/protocol';
import { dayText, daysFrom, timeText } from '../world/clock';
import { balanceOf, type Entry, entriesOf } from '../world/ledger';
import { ownShop } from '../world/mall/merchants';
import { ordersOfShop } from '../world/mall/orders';
import type { Shop } from '../world/mall/shops';
import { receiptsOf, SALE } from '../world/mall/takings';
import { totalOf } from '../world/money';
import type { User } from '../world/users';
import { hasArrived, withdrawnSums } from '../world/withdrawals';

/**
 * The keys of SALE become the numbers of the filter, and its values serve both as labels and as
 * the titles that kindOf compares.
 */
const saleKinds = Object.entries(SALE).map(([number, name]) => ({ number, name }));
/**
 * These two numbers share one filter with the keys of SALE and must differ from all of them.
 */
const PAYOUT = { number: 'payout', name: '余额提现' };
const OTHER = { number: 'other', name: '其他收支' };

function kindOf({ purpose, title }: Entry) {
  // The purpose decides first, then the title. A sale whose title is not in SALE lands in OTHER,
  // like an entry of any other purpose, so each entry has exactly one kind.
  if (purpose === 'withdrawal') return PAYOUT;
  return saleKinds.find(({ name }) => purpose === 'sale' && name === title) ?? OTHER;
}

/** Filters by kind and by days; the last day is included. Without chosen days: today, as the app's "当天" says. */
function isWanted({ field }: UserCall) {
  const type = field('type');
  const from = field('date') || dayText();
  // With a first day alone, the range is that single day.
  const to = field('date2') || from;
  // The fields are read once, and the returned test then runs for each entry. Days are compared as
  // text, which gives the right order because dayText writes them year first and with fixed width.
  return (entry: Entry) => {
    const day = dayText(entry.time);
    return (!type || kindOf(entry).number === type) && day >= from && day <= to;
  };
}

/**
 * Negative amounts bring their own minus. Zero gets a plus, in line with isIn, which counts it as
 * income.
 */
const signed = (amount: string) => (amount.startsWith('-') ? amount : `+${amount}`);
const isIn = ({ amount }: Entry) => !amount.startsWith('-');

/**
 * The common form for receipts, scanned payments and orders, so that shop_index can count and add
 * them together.
 */
interface Sale {
  time: Date;
  /** Decimal text, without refunded money. */
  paid: string;
  /** The owner has received the money, or it was refunded. */
  isSettled: boolean;
}

/**
 * Joins three sources. Receipts and scanned payments count as settled at once; an order does so
 * when it is finished or refunded. A refunded order stays in the list with 0.00, so it still
 * counts as an order but adds no money. From the ledger only the entries titled SALE.scan are
 * taken, and other sale entries stay out of the turnover. Every order from ordersOfShop must have
 * a time of payment, because the code relies on it without a check.
 */
const salesOf = (shop: Shop, owner: User): Sale[] => [
  ...receiptsOf(shop).map(({ time, paid }) => ({ time, paid, isSettled: true })),
  ...entriesOf(owner, 'sale')
    .filter(({ title }) => title === SALE.scan)
    .map(({ time, amount }) => ({ time, paid: amount, isSettled: true })),
  ...ordersOfShop(shop).map(({ times, toPay, isRefunded }) => ({
    time: times.paid!,
    paid: isRefunded ? '0.00' : toPay,
    isSettled: isRefunded || times.finished !== undefined,
  })),
];

const turnoverOf = (sales: readonly Sale[]) => totalOf(sales.map(({ paid }) => paid));

/** The first days of this week, of this month and of the next quarter. */
function daysOfCalendar() {
  // Text with only a day is read as midnight UTC. The UTC getters therefore give back the same
  // day, whatever the time zone of the machine.
  const today = new Date(dayText());
  const [year, month] = [today.getUTCFullYear(), today.getUTCMonth()];
  const dayOf = (time: Date) => time.toISOString().slice(0, 10);
  // getUTCDay counts from Sunday as 0, so the shift goes back 0 days on a Monday and 6 on a
  // Sunday. Months count from 0: May is 4, and 4 - 1 + 3 gives 6, July. November gives 12, which
  // Date.UTC carries over to January of the next year.
  return {
    monday: dayOf(daysFrom(today, -((today.getUTCDay() + 6) % 7))),
    month: dayOf(new Date(Date.UTC(year, month, 1))),
    nextQuarter: dayOf(new Date(Date.UTC(year, month - (month % 3) + 3, 1))),
  };
}

/** The income of the user's shop. For each yuan, the shop gets one point and one virtual share. */
function earningsOf({ user }: UserCall) {
  // The result is not needed; the call is there to stop users without a shop by throwing.
  ownShop(user);
  const takings = entriesOf(user, 'sale');
  const gained = takings.filter(isIn);
  const ofToday = gained.filter(({ time }) => dayText(time) === dayText());
  const sum = (some: readonly Entry[]) => totalOf(some.map(({ amount }) => amount));
  // The sum left includes negative entries, while the other two count income alone. Entries of
  // 100.00 and -30.00 give 70.00 left and 100.00 in all.
  return { takings, left: sum(takings), all: sum(gained), today: sum(ofToday) };
}

/** The parts of the virtual shares that the company has bought back, and that it will buy back next. */
const BOUGHT_BACK = '0.11';
const WAITING = '0.04';

export const actions: Actions = {
  shop_index(call): Sent<typeof shopIndex> {
    const shop = ownShop(call.user);
    const sales = salesOf(shop, call.user);
    // Each sale is in exactly one of these two lists, so their counts and sums add up to those of
    // all sales.
    const settled = sales.filter(({ isSettled }) => isSettled);
    const waiting = sales.filter(({ isSettled }) => !isSettled);
    // Has a lower limit but no upper one. Early in a month the week can begin in the month before,
    // so the week's turnover may exceed the month's.
    const since = (day: string) => sales.filter(({ time }) => dayText(time) >= day);
    const { monday, month } = daysOfCalendar();
    const [ofToday, ofWeek, ofMonth] = [since(dayText()), since(monday), since(month)];
    return {
      face_url: shop.picture,
      shop_name: shop.name,
      shop_vip_txt: shop.hasGifts ? '礼包商家' : '',
      shop_type: shop.hasPremises ? 'store' : 'shop',
      shop_type_name: shop.hasPremises ? '线下商家' : '线上商家',
      today_get: turnoverOf(sales),
      last_get_and_wait: turnoverOf(waiting),
      get_all: turnoverOf(settled),
      ShopListArray: [
        {
          order_sum: sales.length,
          order_sum_end: settled.length,
          order_sun_wait: waiting.length,
        },
      ],
      AllSaleMoney: turnoverOf(sales),
      TodaySaleMoney: turnoverOf(ofToday),
      WeekSaleMoney: turnoverOf(ofWeek),
      MonthSaleMoney: turnoverOf(ofMonth),
      AllSaleOrder: sales.length,
      TodaySaleOrder: ofToday.length,
      WeekSaleOrder: ofWeek.length,
      MonthSaleOrder: ofMonth.length,
      OrderSum1: ordersOfShop(shop).filter(({ state }) => state === 'paid').length,
    };
  },

  // Shows the whole account of the owner, not just the sales, and therefore offers the payouts and
  // the other entries as kinds too. The balance and the withdrawal sums ignore the chosen kind and
  // days; the list alone follows them.
  shop_output_list(call): Sent<typeof shopAccount & typeof shopLedgerPage> {
    ownShop(call.user);
    const { arrived, onTheWay } = withdrawnSums(call.user);
    return {
      money_shop: balanceOf(call.user),
      money_shop_out_wait: onTheWay,
      money_shop_out_ok: arrived,
      tradeTypeArray: [...saleKinds, PAYOUT, OTHER],
      outputListArray: page(entriesOf(call.user).filter(isWanted(call)), call).map((entry) => ({
        type: entry.title,
        time: timeText(entry.time),
        state_show: hasArrived(entry) ? '已完成' : '处理中',
        state: hasArrived(entry) ? 1 : 0,
        amount: signed(entry.amount),
        sz: isIn(entry) ? 1 : 2,
        txt: '服务费：',
        poundage: entry.fee ?? '0.00',
        new_money: entry.balance,
      })),
    };
  },

  // Kind and days narrow the list and leave the three sums as they are. The entries here all have
  // the purpose "sale", so the payouts are not offered as a kind.
  view_contribution_list_shop(call): Sent<typeof contributionSummary & typeof contributionPage> {
    const { takings, left, all, today } = earningsOf(call);
    return {
      my_all_get: left,
      my_today_get: today,
      my_last_get_bouns: all,
      bouns_tips:
        '一、店铺每到账一元，获得一个商企积分。\n二、订单退款时，所得积分一并退回。\n三、积分每日结算，可在商企活动中使用，不可兑换现金。',
      tradeTypeArray: saleKinds,
      resultDataArray: page(takings.filter(isWanted(call)), call).map((taking) => ({
        name: taking.title,
        coin_sum_now: signed(taking.amount),
        sz: isIn(taking) ? 1 : 2,
        time: timeText(taking.time),
        state_show: '已结算',
      })),
    };
  },

  view_gu_info_shop(call): Sent<typeof phantomStock> {
    const { all, today } = earningsOf(call);
    const price = '2.50';
    // With an income of 200.00, 22.00 shares are bought back, 178.00 remain, worth 445.00 at a
    // price of 2.50, and 8.00 wait for the next time. The waiting ones are still part of the
    // 178.00.
    const bought = BC.mul(all, BOUGHT_BACK).toFixed(2);
    // Subtracts the rounded number, so that the shares held and those bought back add up exactly
    // to the total shown.
    const shares = BC.sub(all, bought).toFixed(2);
    return {
      gu_money: BC.mul(price, shares).toFixed(2),
      gu_sum: shares,
      gu_last_get: today,
      gu_all_get: all,
      Price: price,
      pross_have_back: bought,
      pross_wait_back: BC.mul(all, WAITING).toFixed(2),
      pross_time: daysOfCalendar().nextQuarter,
      gu_rule:
        '一、店铺每到账一元，获得一股商家虚拟股，仅代表收益权，不含投票权。\n二、持有满三十天后可申请回购，回购价为申请当日价格。\n三、每季度首日为强制回购时间点，待回购的虚拟股按当日价格结算到店铺账户。',
    };
  },
};
