// Goods of other shopping platforms, the user's orders there, and the web pages of these platforms.
import type {
  storefront,
  unionGoods as unionGoodsRow,
  unionGoodsDetail,
  unionGoodsPage,
} from '../../src/pages/store/affiliate/unionGoods';
import type {
  UnionOrder as UnionOrderRow,
  UnionOrderCounts,
  unionOrderPage,
} from '../../src/pages/store/affiliate/unionOrder';
import { type Actions, done, page, type Pages, Refusal, type Sent } from '../server/protocol';
import { pathOf } from '../server/request';
import {
  orderOutside,
  pictureOf,
  platforms,
  shopPictureOf,
  UNION_STATES,
  type UnionGoods,
  unionGoods,
  unionGoodsOf,
  type UnionOrder,
  unionOrdersOf,
} from '../world/affiliate';
import { platformPage } from '../world/affiliatePages';
import { timeText } from '../world/clock';
import { pointsOf } from '../world/mall/goods';
import { picture } from '../world/pictures';
import { users } from '../world/users';

const BANNERS = [
  ['headphones', '全网好价 一处看完'],
  ['fruit', '产地直发 现摘现送'],
  ['bag', '周末出发 装备先行'],
] as const;

/** The first tab shows goods of all platforms. Each of the other tabs shows one platform. */
const PICKED = { code: 'all', name: '精选' };
const PICKED_EVERY = 4;

/** Goods 1, 5, 9 …, then 2, 6, 10 …, so that the platforms mix. */
const picked = Array.from({ length: PICKED_EVERY }, (_, start) =>
  unionGoods.filter((_goods, index) => index % PICKED_EVERY === start),
).flat();

const row = (goods: UnionGoods): Sent<typeof unionGoodsRow> => ({
  goodsId: goods.id,
  goodsType: goods.platform.code,
  goodsThumbUrl: pictureOf(goods),
  goodsName: goods.name,
  price: goods.price,
  marketPrice: goods.memberPrice || 0,
});

function orderRow({ number, state, goods, toPay, placed }: UnionOrder): Sent<UnionOrderRow> {
  const points = pointsOf(goods.price);
  return {
    number,
    order_name: goods.name,
    shop_name: goods.shop,
    shop_ico: shopPictureOf(goods.shop),
    status: state,
    status_txt: UNION_STATES[state]!,
    green_bouns: points ? `返${points}Qiv豆` : '',
    create_time: timeText(placed),
    order_price: goods.price,
    pay_price: state === 0 ? 0 : toPay,
  };
}

export const actions: Actions = {
  view_rover_store(call): Sent<typeof storefront & typeof unionGoodsPage> {
    const { field, user } = call;
    const platform = platforms.find(({ code }) => code === field('type2'));
    const found = (platform ? unionGoods : picked).filter(
      (goods) =>
        (!platform || goods.platform === platform) &&
        `${goods.name}${goods.shop}`.includes(field('word')),
    );
    return {
      goods_array: page(found, call).map(row),
      bannerArray: BANNERS.map(([motif, text]) => ({ number: picture('banner', motif, { text }) })),
      typeArray: [PICKED, ...platforms].map(({ code, name }) => ({ id: code, name })),
      title: '优惠购',
      show_store_type_name: (platform ?? PICKED).name,
      real_is_ok: user.isVerified ? 3 : 0,
    };
  },

  more_goods_show({ user, field, origin }): {
    goods_array: Sent<typeof unionGoodsDetail>;
    show_store_type_name: string;
  } {
    const goods = unionGoodsOf(field('goods_id'));
    return {
      goods_array: {
        goodsCarouselPictures: ['', 'b', 'c'].map((variant) => pictureOf(goods, variant)),
        goodsDetailPictures: [
          picture('banner', goods.motif, { text: goods.name }),
          pictureOf(goods, 'd', { width: 600, height: 800 }),
          pictureOf(goods, 'e', { width: 600, height: 450 }),
        ],
        price: goods.price,
        marketPrice: goods.memberPrice || goods.price,
        shopName: goods.shop,
        url: `${origin}/outlet/${user.id}/goods/${goods.id}`,
        is_open: goods.platform.opensOutside ? 1 : 0,
      },
      show_store_type_name: goods.platform.name,
    };
  },

  union_order_list(call): Sent<UnionOrderCounts & typeof unionOrderPage> {
    const all = unionOrdersOf(call.user);
    const inState = (state: number) => all.filter((order) => order.state === state);
    const state = call.field('state');
    return {
      orderData: page(state === '' ? all : inState(Number(state)), call).map(orderRow),
      OrderSum: all.length,
      OrderSum1: inState(0).length,
      OrderSum2: inState(1).length,
      OrderSum3: inState(2).length,
      OrderSum4: inState(3).length,
    };
  },
};

export const pages: Pages = {
  /** The address contains the buyer's id, since a browser outside the app does not send the login. */
  '/outlet/'({ request }) {
    const [buyerId = '', kind = '', id = ''] = pathOf(request).slice('/outlet/'.length).split('/');
    const [buyer, goods] = [users().get(buyerId), unionGoodsOf(id)];
    if (!buyer) throw new Refusal('页面不存在');
    if (request.method !== 'POST') return platformPage(kind, goods, buyer);
    orderOutside(buyer, goods);
    return done('付款成功');
  },
};
