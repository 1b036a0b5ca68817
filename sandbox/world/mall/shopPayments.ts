// The users' payments in shops; the latest first. They do not change the wallet's balance.
import type { consumptionRecord } from '../../../src/pages/store/PaymentRecord';
import type { Sent } from '../../server/protocol';
import { dayText, daysFrom } from '../clock';
import type { User } from '../users';
import { shops } from './shops';

/** Days ago, time, shop, amount and way to pay. */
const PAST: Record<string, string> = {
  100286: `
1 12:24 阿婆面馆 28.00 微信支付
1 08:41 燕子面包房 19.50 支付宝
2 19:36 江边小厨 268.00 招商银行储蓄卡
3 08:12 老街咖啡 26.00 微信支付
4 18:05 早市果蔬 43.70 支付宝
5 15:20 文静花店 88.00 微信支付
6 08:09 老街咖啡 26.00 微信支付
7 20:48 黑匣子剧场 180.00 支付宝
8 12:31 巷口小笼 32.00 微信支付
10 14:02 剪刀手理发 98.00 微信支付
11 21:15 冬瓜糖水铺 18.00 微信支付
12 18:22 云上火锅 316.00 招商银行储蓄卡
14 08:15 老街咖啡 52.00 微信支付
15 17:40 净衣洗衣 45.00 支付宝
17 12:18 阿婆面馆 28.00 微信支付
18 10:30 小满宠物 129.00 微信支付
20 16:55 一口豆花 15.00 支付宝
21 09:10 老周修鞋 35.00 微信支付
23 18:33 早市果蔬 61.20 支付宝
25 13:45 棋牌书吧 48.00 微信支付
27 12:06 素心茶餐 76.00 微信支付
30 11:20 向阳植物 59.00 支付宝
33 08:22 老街咖啡 26.00 微信支付
36 19:10 胡同炸酱面 38.00 微信支付
37 15:05 什刹海茶馆 128.00 支付宝
`,
  100357: `
2 12:40 巷口小笼 32.00 微信支付
9 19:15 攀岩角落 120.00 支付宝
`,
};

/** Points per yuan. */
const REWARD = 0.05;

export const shopPaymentsOf = ({ id }: User): Sent<typeof consumptionRecord>[] =>
  (PAST[id] ?? '')
    .trim()
    .split('\n')
    .filter(Boolean)
    .map((line) => {
      const [daysAgo, clock, name = '', money = '', way = ''] = line.split(' ');
      return {
        name,
        time: `${dayText(daysFrom(new Date(), -Number(daysAgo)))} ${clock}`,
        shop_user_id: shops.find((shop) => shop.name === name)!.id,
        order_money: money,
        pay_type_show: way,
        benefit_show: `${Math.floor(Number(money))}积分`,
        buy_get_bouns: (Number(money) * REWARD).toFixed(2),
      };
    });
