// The codes by which guests pay the shops.
import type { receivingCode } from '../../src/pages/merchant/receipt/receivingCode';
import { type Actions, Refusal, type Sent } from '../server/protocol';
import { timeText } from '../world/clock';
import { shopOfUser } from '../world/mall/merchants';
import { receiptsOf, setShares, sharesOf } from '../world/mall/takings';

const MOST = 100;
const SHOWN = 12;

export const actions: Actions = {
  shop_set_get_money({ user, field, origin }): Sent<typeof receivingCode> {
    const shop = shopOfUser(user);
    if (!shop) throw new Refusal('您还不是商家');
    const [money, bouns] = [field('shop_money_percentage'), field('shop_bouns_percentage')];
    if (money && bouns) {
      if (Number(money) + Number(bouns) > MOST) throw new Refusal('让利总和不能超过100%');
      setShares(shop, { money, bouns });
    }
    const shares = sharesOf(shop);
    return {
      code_number: `${origin}/pay?number=R${shop.id}&ID=${user.id}&money=`,
      shop_money_percentage: shares.money,
      shop_bouns_percentage: shares.bouns,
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
