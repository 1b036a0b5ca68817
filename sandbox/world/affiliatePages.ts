// The web pages of the other shopping platforms: a goods, what buyers say of it, and the shop that sells it.
import { Refusal } from '../server/protocol';
import { pictureOf, type UnionGoods, unionGoods, unionGoodsOf } from './affiliate';

const REVIEWS = [
  ['小*鱼', '包装很用心，隔天就到了，和图片一样。'],
  ['阿*土', '第二次买了，家里人都说好用。'],
  ['m***7', '价格比实体店便宜不少，客服回得也快。'],
] as const;

const pathTo = {
  goods: ({ id }: UnionGoods) => `/outlet/goods/${id}`,
  reviews: ({ id }: UnionGoods) => `/outlet/reviews/${id}`,
  shop: ({ id }: UnionGoods) => `/outlet/shop/${id}`,
};

const card = (goods: UnionGoods) =>
  `<a class="card" href="${pathTo.goods(goods)}"><img src="${pictureOf(goods)}" alt="">` +
  `<span>${goods.name}</span><b>￥${goods.price}</b></a>`;

const row = (href: string, text: string) => `<a class="row" href="${href}">${text}<i>›</i></a>`;

const PAGES: Record<string, (goods: UnionGoods) => [title: string, content: string]> = {
  goods: (goods) => [
    goods.name,
    `<img class="wide" src="${pictureOf(goods)}" alt="${goods.name}">
    <section><b class="price">￥${goods.price}</b><h1>${goods.name}</h1><p>全国包邮，七天内可退换。</p></section>
    <section>${row(pathTo.reviews(goods), `买家评价（${REVIEWS.length}）`)}${row(pathTo.shop(goods), `进店：${goods.shop}`)}</section>`,
  ],
  reviews: (goods) => [
    '买家评价',
    `<section>${REVIEWS.map(([who, text]) => `<p><b>${who}</b><br>${text}</p>`).join('')}</section>
    <section>${row(pathTo.goods(goods), `查看商品：${goods.name}`)}</section>`,
  ],
  shop: (goods) => [
    goods.shop,
    `<section><h1>${goods.shop}</h1><p>${goods.platform.name}认证商家</p></section>
    <div class="grid">${unionGoods
      .filter(({ shop }) => shop === goods.shop)
      .map(card)
      .join('')}</div>`,
  ],
};

/** The page at a path like "goods/90001". */
export function platformPage(path: string) {
  const [kind = '', id = ''] = path.split('/');
  if (!Object.hasOwn(PAGES, kind)) throw new Refusal('页面不存在');
  const goods = unionGoodsOf(id);
  const [title, content] = PAGES[kind]!(goods);
  return `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<link rel="icon" href="data:,">
<title>${title} - ${goods.platform.name}</title>
<style>
  body { margin: 0; padding-bottom: 24px; background: #f4f4f6; color: #2b2e33; font: 15px/1.6 sans-serif }
  header { padding: 12px 16px; background: #fff; color: #e2622c; font-weight: 700 }
  section { margin-top: 10px; padding: 12px 16px; background: #fff }
  h1 { margin: 4px 0; font-size: 18px }
  p { margin: 8px 0; color: #6b7078 }
  a { color: inherit; text-decoration: none }
  .wide { display: block; width: 100%; aspect-ratio: 1 }
  .price { color: #e2622c; font-size: 24px }
  .row { display: flex; justify-content: space-between; padding: 10px 0 }
  .grid { display: grid; grid-template-columns: 1fr 1fr; gap: 10px; padding: 10px }
  .card { display: grid; overflow: hidden; border-radius: 8px; background: #fff }
  .card img { width: 100%; aspect-ratio: 1 }
  .card span, .card b { padding: 4px 10px }
</style>
<header>${goods.platform.name}</header>
${content}
</html>`;
}
