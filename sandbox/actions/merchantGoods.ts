// The goods of a shop, for its merchant: publishing, changing, unlisting and deleting them.
import type { goodsRecord } from '../../src/pages/merchant/goods/goodsForm';
import type {
  goodsCounters,
  merchantGoods,
  merchantGoodsPage,
} from '../../src/pages/merchant/goods/merchantGoods';
import { fmt2Money } from '../../src/utils/number';
import {
  type Actions,
  type Call,
  done,
  page,
  Refusal,
  type Sent,
  type UserCall,
} from '../server/protocol';
import { kinds } from '../world/mall/categories';
import {
  everyGoods,
  type Goods,
  nextGoodsId,
  pointsOf,
  saveGoods,
  USUAL_SHARES,
} from '../world/mall/goods';
import { ownShop, sentPictures, shopOfUser } from '../world/mall/merchants';
import { ordersOfShop } from '../world/mall/orders';

const [LISTED, UNLISTED] = [1, 2];

const ownGoods = (call: UserCall) => {
  const { id } = ownShop(call.user);
  return everyGoods().filter(({ shop, state }) => shop.id === id && state !== 'deleted');
};

function goodsNamed(call: UserCall, number: string) {
  const found = ownGoods(call).find(({ id }) => id === number);
  if (!found) throw new Refusal('商品不存在');
  return found;
}

/** The tabs of the merchant's list. Only online shops have a tab for presale. */
const isListed = ({ state }: Goods) => state === 'listed';
const isUnlisted = ({ state }: Goods) => state === 'unlisted';
const STREET_TABS = [isListed, isUnlisted];
const ONLINE_TABS = [
  (goods: Goods) => isListed(goods) && !goods.isGift,
  (goods: Goods) => isListed(goods) && goods.isGift,
  isUnlisted,
];

function rowOf(goods: Goods): Sent<typeof merchantGoods> {
  const points = `送${pointsOf(goods.price)}Qiv豆`;
  return {
    goods_id: goods.id,
    goods_name: goods.name,
    goods_imgsrc: goods.picture,
    goods_price: goods.price,
    goods_price_vip: goods.memberPrice || '0.00',
    is_gift: goods.isGift ? 1 : 0,
    goods_state: isListed(goods) ? LISTED : UNLISTED,
    seo_name: goods.category[2],
    user_tips: `普通用户${points}`,
    user_tips_vip: `会员${points}`,
  };
}

export type ReleaseForm = Sent<typeof goodsRecord>;

/** The form for the goods that the request names, or an empty form for new goods. */
export function releaseForm(call: Call): ReleaseForm {
  const { user, field } = call;
  if (!user) throw new Refusal('登录失效', 4000);
  const shop = shopOfUser(user);
  const goods = field('goods_id') ? goodsNamed({ ...call, user }, field('goods_id')) : null;
  const shares = goods?.shares ?? USUAL_SHARES;
  const asRows = (pictures: readonly string[]) => pictures.map((imgsrc) => ({ imgsrc }));
  return {
    is_shop_start_ok: shop ? 1 : 0,
    is_shop_start_txt: shop ? '' : '您还不是商家，请先申请入驻',
    shop_type: shop?.hasPremises ? 'store' : 'shop',
    goodsHangyeArray: kinds.map(({ id, category }) => ({ name: category[2], code: id })),
    is_online_vip: shop && !shop.hasPremises ? 1 : 0,
    msg: shop?.hasPremises
      ? '商品上架后即可在商城中被搜索到，顾客到店购买。'
      : '商品上架后即可在商城中被搜索和购买。',
    timsg_gift: '预售商品请在付款后十五天内发货。',
    discount_percentage_default: USUAL_SHARES.discount,
    bouns_percentage_default: USUAL_SHARES.bonus,
    discount_percentage_default_vip: USUAL_SHARES.memberDiscount,
    bouns_percentage_default_vip: USUAL_SHARES.memberBonus,
    goods_name: goods?.name ?? '',
    goods_content: goods?.about ?? '',
    goods_hangye: goods?.category[2] ?? '',
    goods_price_true: goods?.price ?? '',
    goods_price_vip_true: goods?.memberPrice || '0.00',
    goods_price_max: goods?.price ?? '',
    goods_is_gift: goods?.isGift ? 1 : 0,
    goods_state: goods && isListed(goods) ? LISTED : UNLISTED,
    goodsBannerArray: goods ? asRows([goods.picture, ...goods.morePictures]) : [],
    goodsMoreArray: asRows(goods?.detailPictures ?? []),
    goods_money_percentage: shares.discount,
    goods_bouns_percentage: shares.bonus,
    goods_money_percentage_vip: shares.memberDiscount,
    goods_bouns_percentage_vip: shares.memberBonus,
  };
}

/** Reads the form of new or changed goods. */
function sentGoods({ field }: Call) {
  const [picture, ...morePictures] = sentPictures(field('goods_img'));
  const name = field('goods_name').trim();
  if (!picture || !name) throw new Refusal('请完善商品信息');
  if (!(Number(field('goods_price')) > 0)) throw new Refusal('商品价格不正确');
  const hasMemberPrice = Number(field('goods_price_vip')) > 0;
  return {
    name,
    about: field('goods_content'),
    price: fmt2Money(field('goods_price')),
    memberPrice: hasMemberPrice ? fmt2Money(field('goods_price_vip')) : '',
    picture,
    morePictures,
    detailPictures: sentPictures(field('goods_more_img')),
    state: field('goods_state') === String(LISTED) ? 'listed' : 'unlisted',
    shares: {
      discount: Number(field('goods_money_percentage')),
      bonus: Number(field('goods_bouns_percentage')),
      memberDiscount: Number(field('goods_money_percentage_vip')),
      memberBonus: Number(field('goods_bouns_percentage_vip')),
    },
  } satisfies Partial<Goods>;
}

/** `text` is the code or the name of the category. */
const categoryOf = (text: string) =>
  kinds.find(({ id, category }) => id === text || category[2] === text)?.category;

export const actions: Actions = {
  goods_list(call): Sent<typeof goodsCounters & typeof merchantGoodsPage> {
    const { field } = call;
    const own = ownGoods(call);
    const count = (isMeant: (goods: Goods) => boolean) => own.filter(isMeant).length;
    const tab = field('goods_type')
      ? ONLINE_TABS[Number(field('goods_type')) - 1]
      : STREET_TABS[Number(field('type')) - 1];
    if (!tab) throw new Refusal('商品类型不正确');
    const wanted = own.filter((goods) => tab(goods) && goods.name.includes(field('word')));
    return {
      sum1: count(isListed),
      sum2: count(isUnlisted),
      order_sum1: count(ONLINE_TABS[0]!),
      order_sum2: count(ONLINE_TABS[1]!),
      order_sum3: count(isUnlisted),
      goodsArray: page(wanted, call).map(rowOf),
    };
  },

  goods_updown(call) {
    const goods = goodsNamed(call, call.field('googs_number'));
    const isUp = call.field('googs_state') === String(LISTED);
    saveGoods({ ...goods, state: isUp ? 'listed' : 'unlisted' });
    return done(isUp ? '商品已上架' : '商品已下架');
  },

  goods_delete(call) {
    const goods = goodsNamed(call, call.field('googs_number'));
    if (isListed(goods)) throw new Refusal('请先下架该商品');
    const isOpen = ordersOfShop(goods.shop).some(
      ({ state, lines }) =>
        ['paid', 'sent'].includes(state) && lines.some((line) => line.goods.id === goods.id),
    );
    if (isOpen) throw new Refusal('商品有未完成订单');
    saveGoods({ ...goods, state: 'deleted' });
    return done('商品已删除');
  },

  goods_set(call) {
    const { field } = call;
    const number = field('googs_number');
    const sent = sentGoods(call);
    const category = categoryOf(field('goods_hangye'));
    if (number) {
      const goods = goodsNamed(call, number);
      saveGoods({ ...goods, ...sent, category: category ?? goods.category });
      return done('商品已保存');
    }
    if (!category) throw new Refusal('请选择商品分类');
    saveGoods({
      ...sent,
      id: nextGoodsId(),
      shop: ownShop(call.user),
      category,
      isGift: field('goods_is_gift') === '1',
      isInMall: true,
      sales: 0,
      mark: 5,
    });
    return done('商品已发布');
  },
};
