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
import { receiptsOf, sumOf, type Taking, type TakingKind, takingsOf } from '../world/mall/takings';

const KINDS: Record<TakingKind, string> = {
  parcel: '订单结算',
  counter: '到店收款',
  refund: '订单退款',
  transfer: '转入余额',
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

/** What was paid, by the days since which it counts. */
function salesOf(shop: Shop) {
  const sales = [
    ...receiptsOf(shop).map(({ time, paid }) => ({ time, paid })),
    ...ordersOfShop(shop).map(({ times, toPay }) => ({ time: times.paid!, paid: toPay })),
  ];
  return (days: number) => {
    const first = dayText(daysFrom(new Date(), 1 - days));
    const counted = sales.filter(({ time }) => dayText(time) >= first);
    return { money: sumOf(counted.map(({ paid }) => paid)), count: counted.length };
  };
}

/** A point for each yuan. */
const pointsOf = (takings: readonly Taking[]) => sumOf(takings.map(({ amount }) => amount));

export const actions: Actions = {
  shop_index(call): Sent<typeof shopIndex> {
    const shop = ownShop(call);
    const orders = ordersOfShop(shop);
    const settled = orders.filter(({ state }) => state === 'finished' || state === 'returned');
    const sales = salesOf(shop);
    const [all, today, week, month] = [10_000, 1, 7, 30].map(sales);
    const earned = sumOf([
      ...receiptsOf(shop).map(({ paid }) => paid),
      ...settled.map(({ toPay }) => toPay),
    ]);
    return {
      face_url: shop.picture,
      shop_name: shop.name,
      shop_vip_txt: shop.hasGifts ? '礼包商家' : '',
      shop_type: shop.hasPremises ? 'store' : 'shop',
      shop_type_name: shop.hasPremises ? '线下商家' : '线上商家',
      today_get: all!.money,
      last_get_and_wait: BC.sub(all!.money, earned).toFixed(2),
      get_all: earned,
      ShopListArray: [
        {
          order_sum: orders.length,
          order_sum_end: settled.length,
          order_sun_wait: orders.length - settled.length,
        },
      ],
      AllSaleMoney: all!.money,
      TodaySaleMoney: today!.money,
      WeekSaleMoney: week!.money,
      MonthSaleMoney: month!.money,
      AllSaleOrder: all!.count,
      TodaySaleOrder: today!.count,
      WeekSaleOrder: week!.count,
      MonthSaleOrder: month!.count,
      OrderSum1: orders.filter(({ state }) => state === 'paid').length,
    };
  },

  shop_output_list(
    call,
  ): Sent<typeof shopAccount> & { outputListArray: Sent<typeof shopLedgerEntry>[] } {
    const takings = takingsOf(ownShop(call));
    const transfers = takings.filter(({ kind }) => kind === 'transfer');
    const transferred = (isDone: boolean) =>
      unsigned(
        sumOf(transfers.filter((each) => each.isDone === isDone).map(({ amount }) => amount)),
      );
    return {
      money_shop: takings[0]?.balance ?? '0.00',
      money_shop_out_wait: transferred(false),
      money_shop_out_ok: transferred(true),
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
    const takings = takingsOf(ownShop(call)).filter(({ kind }) => kind !== 'transfer');
    const today = dayText();
    const gained = takings.filter(isIn);
    return {
      my_all_get: pointsOf(takings),
      my_today_get: pointsOf(gained.filter(({ time }) => dayText(time) === today)),
      my_last_get_bouns: pointsOf(gained),
      bouns_tips:
        '一、店铺每到账一元，获得一个商企积分。\n二、订单退款时，所得积分一并退回。\n三、积分每日结算，可在商企活动中使用，不可兑换现金。',
      tradeTypeArray: kindRows.filter(({ number }) => number !== 'transfer'),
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
    ownShop(call);
    const price = '2.50';
    const shares = '1260.00';
    return {
      gu_money: BC.mul(price, shares).toFixed(2),
      gu_sum: shares,
      gu_last_get: '4.00',
      gu_all_get: '1480.00',
      Price: price,
      pross_have_back: '220.00',
      pross_wait_back: '80.00',
      pross_time: `${dayText(daysFrom(new Date(), 90)).slice(0, 7)}-01`,
      gu_rule:
        '一、商家虚拟股按店铺每月到账金额发放，仅代表收益权，不含投票权。\n二、持有满三十天后可申请回购，回购价为申请当日价格。\n三、每季度首日为强制回购时间点，待回购的虚拟股按当日价格结算到店铺账户。',
    };
  },
};
