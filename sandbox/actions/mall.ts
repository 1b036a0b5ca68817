// The mall: its home page, its categories and the search for goods. Guests see it as well.
import type { goodsPage } from '../../src/components/goods/goods';
import type { categoryPage } from '../../src/pages/mall/group/category';
import type { mallHome } from '../../src/pages/mall/home/mallHome';
import type { foundGoods } from '../../src/pages/mall/MallSearchList';
import { type GuestActions, page, type Sent } from '../server/protocol';
import { cartOf } from '../world/mall/cart';
import { categories, findGoods, repeated } from '../world/mall/categories';
import { cardOf, type Goods } from '../world/mall/goods';
import { picture } from '../world/pictures';

const BANNERS = [
  ['teapot', '慢慢喝一壶茶'],
  ['headphones', '把喧闹留在外面'],
  ['plant', '给窗台添点绿'],
] as const;

const SERVICE = '100357';

type Order = (one: Goods, other: Goods) => number;

const bySales: Order = (one, other) => one.sales - other.sales;

/** By the name of the sort field, ascending. */
const ORDERS: Record<string, Order> = {
  sale: bySales,
  price: (one, other) => Number(one.price) - Number(other.price),
  mark: (one, other) => one.mark - other.mark,
};

function sorted(found: Goods[], field: string, way: string) {
  const order = ORDERS[field];
  if (!order) return found;
  return found.sort(way === 'desc' ? (one, other) => order(other, one) : order);
}

export const guestActions: GuestActions = {
  main_shop(call): Sent<typeof mallHome & typeof goodsPage> {
    // The first tab has no category: it shows all goods.
    const tab = categories[Number(call.field('type')) - 1];
    const found = findGoods(call.field('word')).sort((one, other) => bySales(other, one));
    const shown = tab ? found.filter(({ category }) => category[0] === tab.name) : found;
    return {
      bannerArray: BANNERS.map(([motif, text]) => ({
        banner_img: picture('banner', motif, { text }),
      })),
      industryArray: [{ name: '推荐' }, ...categories.map(({ name }) => ({ name }))],
      server_img: picture('service', SERVICE),
      real_is_ok: call.user?.isVerified ? 3 : 0,
      goodsArray: page(repeated(shown), call).map(cardOf),
    };
  },

  link_goods(call): Sent<typeof foundGoods> {
    const { field, user } = call;
    const found = findGoods(field('word'), field('industry'));
    const shown = sorted(found, field('order_word'), field('order_sort'));
    return {
      linkGoodsArray: page(shown, call).map(cardOf),
      buycar_sum: user ? cartOf(user).size : 0,
    };
  },

  industry_list: (): Sent<typeof categoryPage> => ({
    GoodsTypeArray: categories.map(({ name, sections }) => ({
      name,
      children: sections.map((section) => ({
        name: section.name,
        children: section.kinds.map((kind) => ({
          id: kind.id,
          number: kind.id,
          name: kind.name,
          imgsrc: kind.picture,
        })),
      })),
    })),
  }),
};
