// A merchant's back office: what the shop has sold and earned, its points and its virtual shares.
import type {
  contributionRecord,
  contributionSummary,
} from '../../src/pages/merchant/ContributionShopCenter';
import type {
  shopAccount,
  shopLedgerEntry,
} from '../../src/pages/merchant/MerchantClearingenCenter';
import type { shopIndex } from '../../src/pages/merchant/office/shopIndex';
import type { phantomStock } from '../../src/pages/merchant/PhantomStockShopCenter';
import { BC } from '../../src/utils/number';
import { type Actions, page, Refusal, type Sent, type UserCall } from '../server/protocol';
import { dayText, daysFrom, timeText } from '../world/clock';
import { shopOfUser } from '../world/mall/merchants';
import { ordersOfShop } from '../world/mall/orders';
import type { Shop } from '../world/mall/shops';
import {
  type Sale,
  salesOf,
  sumOf,
  type Taking,
  type TakingKind,
  takingsOf,
} from '../world/mall/takings';

const KINDS: Record<TakingKind, string> = {
  parcel: '订单结算',
  counter: '到店收款',
  refund: '订单退款',
  payout: '自动提现',
};

const kindRows = (Object.keys(KINDS) as TakingKind[]).map((number) => ({
  number,
  name: KINDS[number],
}));

export function ownShop({ user }: UserCall): Shop {
  const shop = shopOfUser(user);
  if (!shop) throw new Refusal('您还不是商家');
  return shop;
}

/** What the list is narrowed to: a kind, and days of which the last one counts. */
function isWanted({ field }: UserCall) {
  const [type, from, to] = [field('type'), field('date'), field('date2')];
  return ({ kind, time }: Taking) => {
    const day = dayText(time);
    return (!type || kind === type) && (!from || day >= from) && (!to || day <= to);
  };
}

const signed = (amount: string) => (amount.startsWith('-') ? amount : `+${amount}`);
const isIn = ({ amount }: Taking) => !amount.startsWith('-');
const unsigned = (amount: string) => amount.replace('-', '');

const turnoverOf = (sales: readonly Sale[]) => sumOf(sales.map(({ paid }) => paid));

/** The first days of this week and this month, and of the quarter that comes. */
function daysOfCalendar() {
  const today = new Date(dayText());
  const [year, month] = [today.getUTCFullYear(), today.getUTCMonth()];
  const dayOf = (time: Date) => time.toISOString().slice(0, 10);
  return {
    monday: dayOf(daysFrom(today, -((today.getUTCDay() + 6) % 7))),
    month: dayOf(new Date(Date.UTC(year, month, 1))),
    nextQuarter: dayOf(new Date(Date.UTC(year, month - (month % 3) + 3, 1))),
  };
}

/** What a shop has earned. Each yuan of it brings a point, and a virtual share. */
function earningsOf(shop: Shop) {
  const takings = takingsOf(shop).filter(({ kind }) => kind !== 'payout');
  const gained = takings.filter(isIn);
  const ofToday = gained.filter(({ time }) => dayText(time) === dayText());
  const pointsOf = (some: readonly Taking[]) => sumOf(some.map(({ amount }) => amount));
  return { takings, left: pointsOf(takings), all: pointsOf(gained), today: pointsOf(ofToday) };
}

/** Parts of the virtual shares that the company has bought back, and that wait for it. */
const BOUGHT_BACK = '0.11';
const WAITING = '0.04';

export const actions: Actions = {
  shop_index(call): Sent<typeof shopIndex> {
    const shop = ownShop(call);
    const sales = salesOf(shop);
    const settled = sales.filter(({ isSettled }) => isSettled);
    const waiting = sales.filter(({ isSettled }) => !isSettled);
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

  shop_output_list(
    call,
  ): Sent<typeof shopAccount> & { outputListArray: Sent<typeof shopLedgerEntry>[] } {
    const takings = takingsOf(ownShop(call));
    const payouts = takings.filter(({ kind }) => kind === 'payout');
    const paidOut = (isDone: boolean) =>
      unsigned(sumOf(payouts.filter((each) => each.isDone === isDone).map(({ amount }) => amount)));
    return {
      money_shop: takings[0]?.balance ?? '0.00',
      money_shop_out_wait: paidOut(false),
      money_shop_out_ok: paidOut(true),
      tradeTypeArray: kindRows,
      outputListArray: page(takings.filter(isWanted(call)), call).map((taking) => ({
        type: KINDS[taking.kind],
        time: timeText(taking.time),
        state_show: taking.isDone ? '已完成' : '处理中',
        state: taking.isDone ? 1 : 0,
        amount: signed(taking.amount),
        sz: isIn(taking) ? 1 : 2,
        txt: '服务费：',
        poundage: taking.fee,
        new_money: taking.balance,
      })),
    };
  },

  view_contribution_list_shop(
    call,
  ): Sent<typeof contributionSummary> & { resultDataArray: Sent<typeof contributionRecord>[] } {
    const { takings, left, all, today } = earningsOf(ownShop(call));
    return {
      my_all_get: left,
      my_today_get: today,
      my_last_get_bouns: all,
      bouns_tips:
        '一、店铺每到账一元，获得一个商企积分。\n二、订单退款时，所得积分一并退回。\n三、积分每日结算，可在商企活动中使用，不可兑换现金。',
      tradeTypeArray: kindRows.filter(({ number }) => number !== 'payout'),
      resultDataArray: page(takings.filter(isWanted(call)), call).map((taking) => ({
        name: KINDS[taking.kind],
        coin_sum_now: signed(taking.amount),
        sz: isIn(taking) ? 1 : 2,
        time: timeText(taking.time),
        state_show: '已结算',
      })),
    };
  },

  view_gu_info_shop(call): Sent<typeof phantomStock> {
    const { all, today } = earningsOf(ownShop(call));
    const price = '2.50';
    const bought = BC.mul(all, BOUGHT_BACK).toFixed(2);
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
