// The mall: its home page, categories and search.
import { type App, RETRY } from './app';

import { expect, test } from './fixtures';
import { codeOf } from './pictures';

async function search(app: App, word: string) {
  const field = app.field('搜索');
  await field.fill(word);
  await field.press('Enter');
  await expect(field).toHaveCount(0);
}

test('a guest searches the mall by tab and opens a category', async ({ app, sandbox }) => {
  await app.open();
  await expect(app.text('透气网面鞋')).toBeVisible();
  await expect(app.text(/^送\d+Qiv豆$/)).toHaveCount(0);
  await app.tap('文化娱乐');
  await expect(app.text('透气网面鞋')).toHaveCount(0);

  await app.button('搜索').tap();
  await search(app, ' 小熊 ');
  await expect(app.text('抱抱小熊')).toBeVisible();
  expect((await sandbox.call('main_shop', 3)).fields).toMatchObject({
    word: '小熊',
    type: '6',
    nowpage: '1',
  });
  await app.tab('食品生鲜').tap();
  await expect(app.text('没有发现相关商品，试试其它的吧~')).toBeVisible();
  await app.tap('取消');
  await expect(app.text('冰糖橙三斤')).toBeAttached();
  // A tap on the current tab loads the list again.
  await app.tab('食品生鲜').tap();
  expect((await sandbox.call('main_shop', 6)).fields).toMatchObject({ word: '', type: '4' });

  await app.tap('分类');
  await app.tab('数码影音').tap();
  await app.tap('耳机');
  await expect(app.text('头戴降噪耳机')).toBeVisible();
  const asked = (await sandbox.call('link_goods')).fields;
  expect(asked).toMatchObject({ word: '', order_word: '', order_sort: '', pagesize: '10' });
  expect(asked.industry).not.toBe('');
  await app.button('购物车').tap();
  await expect(app.text('登录/注册')).toBeVisible();
});

test('products are sorted by one criterion, and a new search replaces the former one', async ({
  app,
  sandbox,
}) => {
  await app.open({ user: '林晓雨' });
  await app.tap('发现');
  await app.tap('Qiv商城');
  await expect(app.text(/^送\d+Qiv豆$/).first()).toBeVisible();
  await app.go('MallGroup');
  await app.tap('茶具');
  const names = app.text(/壶|套装/);
  await expect(names).toHaveCount(5);
  await expect(app.button('购物车')).toHaveText('3');

  for (const [press, order_word, order_sort, first] of [
    ['价格', 'price', 'asc', '旅行快客壶'],
    ['价格', 'price', 'desc', '圆满紫砂壶'],
    ['价格', 'price', 'asc', '旅行快客壶'],
    ['销量', 'sale', 'asc', undefined],
    ['默认', '', '', '青釉侧把壶'],
  ] as const) {
    const count = (await sandbox.calls('link_goods')).length;
    await app.tap(press);
    const { fields } = await sandbox.call('link_goods', count + 1);
    expect(fields).toMatchObject({ order_word, order_sort, nowpage: '1' });
    if (first) await expect(names.first()).toHaveText(first);
  }

  await app.button('搜索').tap();
  await search(app, '会说话的茶壶');
  await expect(app.text('没有发现相关商品，试试其它的吧~')).toBeVisible();
  await app.back();
  await expect(app.text('餐厨')).toBeVisible();
});

test('the last ten search words are kept until the login ends', async ({ app, page, sandbox }) => {
  const value = (word: number) => [`词${word}`, { value: `词${word}`, _rank: word }];
  const words = Array.from({ length: 10 }, (_, index) => value(index + 1));
  await app.open({ user: '林晓雨', store: { search_history_cache: JSON.stringify(words) } });
  const history = page.getByRole('button', { name: /^词/ });
  await app.go('ShopHomeQiv');
  await app.button('搜索').tap();
  await expect(history).toHaveCount(10);
  await search(app, '词11');
  await expect(app.button('搜索词11')).toBeVisible();

  await app.go('MallGroup');
  await app.button('搜索').tap();
  await expect(history).toHaveText([11, 10, 9, 8, 7, 6, 5, 4, 3, 2].map((word) => `词${word}`));
  await app.tap('词4');
  await app.button('搜索词4').tap();
  await expect(history.first()).toHaveText('词4');

  await sandbox.answer('link_goods', { code: 4000, msg: '登录已过期' });
  await app.tap('词5');
  await expect(app.text('登录/注册')).toBeVisible();
  await app.back();
  await app.button('搜索').tap();
  await expect(app.field('搜索')).toBeFocused();
  await expect(history).toHaveCount(0);
  await search(app, '词12');
  await app.button('搜索词12').tap();
  await app.button('清空历史搜索').tap();
  await app.tap('确认');
  await expect(history).toHaveCount(0);
});

test('the code of a shared product opens the product above the mall', async ({ app, sandbox }) => {
  await app.open({ user: '林晓雨' });
  await app.tab('Qiv聊').tap();
  await app.button('更多').tap();
  await app.tap('扫一扫');
  await app.choose([codeOf('https://orbelle.example/?GOODS=70002')], '相册');
  await expect.poll(() => app.place()).toEqual(['CommodityDetails', { number: '70002' }]);
  // Wait until the product has loaded.
  await expect(app.text('早安马克杯')).toBeVisible();
  await app.back();
  await expect(app.text('订单')).toBeVisible();
  await expect(app.text('透气网面鞋')).toBeVisible();
  expect(await sandbox.calls('main_shop')).toHaveLength(1);

  await app.button('联系客服').tap();
  await app.tap('保存图片');
  await expect(app.text('已保存到相册')).toBeVisible();
});

test('pages that failed to load can be loaded again', async ({ app, sandbox }) => {
  const again = RETRY;
  await app.open({ user: '林晓雨' });
  for (const [route, action, shown] of [
    ['ShopHomeQiv', 'main_shop', '透气网面鞋'],
    ['MallGroup', 'industry_list', '茶具'],
  ] as const) {
    await sandbox.answer(action, { cut: 'before' });
    await app.go(route);
    await app.tap(again);
    await expect(app.text(shown)).toBeVisible();
  }
  // The stored categories are shown at once, and stay if the server returns none.
  await app.back();
  await sandbox.answer('industry_list', { code: 5001, msg: '暂时无法使用', hold: true });
  await app.go('MallGroup');
  await expect(app.text('茶具')).toBeVisible();
  await sandbox.release('industry_list');
  await expect(app.text('暂时无法使用')).toBeVisible();
  await app.tap('茶具');
  await expect(app.text('圆满紫砂壶')).toBeVisible();
});
