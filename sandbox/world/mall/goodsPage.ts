// The web page with details about goods, which the app shows below its own description.
import type { Goods } from './goods';

/** The page sends its height to the app. The app can't read it, since the page can have another origin. */
const SEND_HEIGHT = `
  if (parent !== window) addEventListener('load', () => setTimeout(() => {
    const height = document.body.scrollHeight;
    parent.postMessage(JSON.stringify({ type: 'setHeight', height }), '*');
  }, 300));
`;

export function goodsPage({ name, about, category, shop, ...goods }: Goods) {
  const facts = {
    商品名称: name,
    所属分类: category.join(' / '),
    商家: shop.name,
    ...(shop.hasPremises ? { 取货地址: shop.address } : { 发货: '付款后 48 小时内，全国包邮' }),
    售后: '签收后 7 天内可申请退换',
  };
  const rows = Object.entries(facts).map(([term, fact]) => `<dt>${term}</dt><dd>${fact}</dd>`);
  const pictures = goods.detailPictures.map((address) => `<img src="${address}" alt="${name}">`);
  return `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<link rel="icon" href="data:,">
<style>
  body { margin: 0; padding: 4px 0 24px; background: #fff; color: #3c4043; font: 14px/1.7 sans-serif }
  p { margin: 0; padding: 12px 20px 16px; text-align: center; font-size: 16px }
  img { display: block; width: 100%; aspect-ratio: 1 }
  dl { display: grid; grid-template-columns: auto 1fr; gap: 8px 16px; margin: 20px }
  dt { color: #8a8f99 }
  dd { margin: 0 }
</style>
<p>${about}</p>
${pictures.join('\n')}
<dl>${rows.join('')}</dl>
<script>${SEND_HEIGHT}</script>
</html>`;
}
