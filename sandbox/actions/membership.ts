// Memberships: the plans, buying them, upgrades by a manager, and the records.
import type { redeemCodePage } from '../../src/pages/member/RedeemCodeRecord';
import type { stockGrantPage } from '../../src/pages/member/StockRecord';
import type { captainOffer, planOffer } from '../../src/pages/member/plans/plan';
import type { subscription, subscriptionPage } from '../../src/pages/member/VipSubRecord';
import { type Actions, done, page, Refusal, type Sent } from '../server/protocol';
import { dayText, timeText } from '../world/clock';
import { rewardInviter } from '../world/invitations';
import {
  CAPTAIN_GIFTS,
  CAPTAIN_PLAN,
  CODE_PLAN,
  gradeOf,
  isMember,
  type Plan,
  PLANS,
  raiseGrade,
  stockGrantsOf,
  subscribe,
  type Subscription,
  subscriptionsOf,
} from '../world/membership';
import { NEIGHBOURS } from '../world/neighbours';
import { type Order, ordersOf } from '../world/orders';
import { buy, payTypeNameOf, payTypes } from '../world/payments';
import { picture } from '../world/pictures';
import { allCodesOf } from '../world/redeemCodes';
import { type User, userByPhone, users } from '../world/users';

const planRow = (plan: Plan): Sent<typeof planOffer>['memberTypeArray'][number] => {
  const isFree = plan === CODE_PLAN;
  const price = `￥${plan.price}`;
  return {
    money_name: plan.name,
    money_tips: plan.tips,
    money_true: isFree ? '免费' : price,
    money_price: price,
    money_title: plan.badge ?? '',
    money_code: plan.code,
    is_max2: isFree ? 1 : 0,
    tips01: '到期不自动扣款\n开通即同意',
    tips02: '《订阅服务协议》',
    tips03: 'vip',
  };
};

/** The latest buyers, with hidden names. */
const noticesOf = (what: readonly string[]) =>
  NEIGHBOURS.slice(0, 6).map(({ id, name }, index) => ({
    ico: users().get(id)!.avatar,
    name: `${name[0]}** 刚刚${what[index % what.length]}`,
  }));

/** Without the plan for redeem codes, which costs nothing. */
const lowestPrice = (plans: readonly Plan[]) =>
  String(Math.min(...plans.filter((plan) => plan !== CODE_PLAN).map(({ price }) => Number(price))));

const offerTo = (
  user: User,
  plans: readonly Plan[],
  news: readonly string[],
): Sent<typeof planOffer> => ({
  memberTypeArray: plans.map(planRow),
  payTypeArray: payTypes(user, lowestPrice(plans)),
  openTypeArray: noticesOf(news),
  nickname: user.nickname,
  user_grade_name: gradeOf(user).name,
  is_open: isMember(user) ? `有效期至 ${user.memberUntil}` : '',
  user_headimg: user.avatar,
});

const PERKS = [
  ['assistant', '对话不限次数', '全年随时提问，所有助手都可以用'],
  ['reward', '好友订阅有奖励', '您邀请的好友每次订阅，您都有 10% 奖励'],
  ['bargain', `${CAPTAIN_GIFTS.codes} 个会员兑换码`, '自己用或送给朋友，每个可用 30 天'],
  ['stock', `${CAPTAIN_GIFTS.shares} 股股权`, '开通后发放，可在“股权记录”中查看'],
] as const;

const subscriptionRow = ({
  name,
  payType,
  price,
  start,
  end,
}: Subscription): Sent<typeof subscription> => {
  const [state, state_show] =
    end < dayText() ? [0, '已到期'] : start > dayText() ? [3, '待生效'] : [2, '生效中'];
  return {
    name,
    pay_type_name: payType,
    price: `￥${price}`,
    date_start: start,
    date_end: end,
    state,
    state_show,
  };
};

const unpaidRow = (order: Order): Sent<typeof subscription> => ({
  name: order.title,
  pay_type_name: payTypeNameOf(order),
  price: `￥${order.price}`,
  date_start: '--',
  date_end: '--',
  state: 1,
  state_show: '待支付',
});

export const actions: Actions = {
  input_online_init: ({ user }) =>
    offerTo(user, [...PLANS, CODE_PLAN], ['开通了年度会员', '开通了周会员', '续订了月度会员']),

  super_online_init: ({ user }): Sent<typeof captainOffer> => ({
    ...offerTo(user, [CAPTAIN_PLAN], ['成为队长', '领到了好友订阅奖励']),
    user_grade: gradeOf(user).index,
    bounsArray: PERKS.map(([sign, title, content]) => ({
      ico: picture('tile', sign),
      title,
      content,
    })),
  }),

  card_pay(call) {
    const plan = [...PLANS, CODE_PLAN, CAPTAIN_PLAN].find(
      ({ code }) => code === call.field('grade'),
    );
    if (!plan) throw new Refusal('套餐已下架');
    if ((call.field('pay_type') === 'card') !== (plan === CODE_PLAN)) {
      throw new Refusal('该套餐不支持此支付方式');
    }
    return buy(call, {
      title: plan.name,
      price: plan.price,
      deliver(order) {
        subscribe(order.user, plan, payTypeNameOf(order));
        rewardInviter(order);
      },
    });
  },

  super_update_vip({ user, field }) {
    if (!user.isManager) throw new Refusal('您没有升级账户的权限');
    const account = userByPhone(field('phone'));
    if (!account) throw new Refusal('该手机号尚未注册');
    if (account === user) throw new Refusal('不能升级自己的账户');
    raiseGrade(account, Number(field('grade')));
    return done(`${account.nickname} 已升级为${gradeOf(account).name}`);
  },

  memer_update_list: (call): Sent<typeof subscriptionPage> => ({
    memberListArray: page(
      [
        ...ordersOf(call.user, 'card_pay')
          .filter(({ state }) => state === 'placed')
          .map(unpaidRow),
        ...subscriptionsOf(call.user).map(subscriptionRow),
      ],
      call,
    ),
  }),

  user_card_list: (call): Sent<typeof redeemCodePage> => ({
    cardListArray: page(allCodesOf(call.user), call).map(({ number, time, usedAt }) => ({
      card_number: number,
      time: timeText(time),
      time_use: usedAt ? timeText(usedAt) : '--',
      state: usedAt ? 0 : 2,
      state_show: usedAt ? '已使用' : '可使用',
    })),
  }),

  user_stock_list: (call): Sent<typeof stockGrantPage> => ({
    stockListArray: page(stockGrantsOf(call.user), call).map(({ name, shares, time }) => ({
      name,
      card_sum: `${shares} 股`,
      time: timeText(time),
      state: 2,
      state_show: '已发放',
    })),
  }),
};
