// The code that customers scan to pay a shop.
import type { receivingCode } from '../../src/pages/merchant/receipt/receivingCode';
import { type Actions, Refusal, type Sent } from '../server/protocol';
import { timeText } from '../world/clock';
import { ownShop } from '../world/mall/merchants';
import { receiptsOf } from '../world/mall/takings';

/** The default for the discount and for the points, in percent. */
const USUAL = '5';
const MOST = 100;
const SHOWN = 12;

export const actions: Actions = {
  /** The code contains the requested percentages; those of the shop do not change. */
  shop_set_get_money(call): Sent<typeof receivingCode> {
    const { user, field, origin } = call;
    const shop = ownShop(user);
    const money = field('shop_money_percentage') || USUAL;
    const bouns = field('shop_bouns_percentage') || USUAL;
    if (Number(money) + Number(bouns) > MOST) throw new Refusal('让利总和不能超过100%');
    return {
      code_number: `${origin}/pay?number=R${shop.id}-${money}-${bouns}&ID=${user.id}&money=`,
      shop_money_percentage: money,
      shop_bouns_percentage: bouns,
      shop_face_url: shop.picture,
      shop_name: shop.name,
      discount_percentage_min: 0,
      discount_percentage_max: 60,
      bouns_percentage_min: 0,
      bouns_percentage_max: 60,
      step_length: 1,
      discount_percentage_default: 5,
      bouns_percentage_default: 5,
      tips: '',
      orderArray: receiptsOf(shop)
        .slice(0, SHOWN)
        .map(({ payer, time, paid, credited }) => ({
          pay_headimg: payer.avatar,
          pay_name: payer.nickname,
          order_state: '已到账',
          time: timeText(time),
          order_money_value: paid,
          order_get_money: credited,
        })),
    };
  },
};
