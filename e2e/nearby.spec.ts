// The shops near the user: search, the entries above the list, and payments.
import { type App, RETRY } from './app';

import { expect, test } from './fixtures';
import { codeOf } from './pictures';

const ACTION = 'link_shop';
const SHANGHAI = {
  province: '上海市',
  city: '上海市',
  district: '黄浦区',
  latitude: 31.2363,
  longitude: 121.4803,
};

/** Rows get their height only when they are visible. */
const scrollTo = (app: App, text: string) =>
  expect(async () => {
    await app.scroll(9000);
    await expect(app.text(text)).toBeInViewport({ timeout: 500 });
  }).toPass();

test('shops load page by page, are filtered by category and word, and keep their place', async ({
  app,
  sandbox,
}) => {
  const asked = async (times: number) => (await sandbox.call(ACTION, times)).fields;
  await app.open({ user: '林晓雨', store: { 'geo-location': SHANGHAI } });
  await app.tap('发现');
  await app.tap('附近店铺');
  await expect(app.text('巷口小笼')).toBeVisible();
  const all = { city: '', word: '', industry: '', pagesize: '20', map_latitude: '31.2363' };
  expect(await asked(1)).toMatchObject({ ...all, nowpage: '1' });

  // The phone has moved, which would change the order of the next page.
  await expect.poll(() => app.page.evaluate(() => GOD.location.latitude)).not.toBe(31.2363);
  await scrollTo(app, '国贸健身');
  expect(await asked(2)).toMatchObject({ ...all, nowpage: '2' });

  // The categories stay visible, and the shops of the next category start right below them.
  const kind = app.page.getByRole('tab', { name: '餐饮美食' }).filter({ visible: true }).last();
  const before = await kind.boundingBox();
  await kind.tap();
  const { industry } = await asked(3);
  expect(industry).not.toBe('');
  await expect(app.text('巷口小笼')).toBeInViewport();
  expect(await kind.boundingBox()).toEqual(before);

  await app.button('搜索店铺').tap();
  await app.field('搜索').fill('面');
  await app.button('搜索').tap();
  await expect(app.text('巷口小笼')).toHaveCount(0);
  const found = { city: '上海市', word: '面', industry, nowpage: '1' };
  expect(await asked(4)).toMatchObject(found);

  await app.tap('阿婆面馆');
  await expect.poll(() => app.place()).toEqual(['Store', { number: '6104' }]);
  await app.back();
  expect(await asked(5)).toMatchObject(found);
  await expect(app.field('搜索')).toHaveValue('面');
  await app.tap('取消');
  await expect(app.text('巷口小笼')).toBeVisible();
  expect(await asked(6)).toMatchObject({ ...found, word: '' });
  // The user closes the search without typing a word.
  await app.button('搜索店铺').tap();
  await app.tap('取消');
  await expect(app.field('搜索')).toHaveCount(0);
  expect(await sandbox.calls(ACTION)).toHaveLength(6);
});

test('a chosen city stays when the position arrives later', async ({ app, sandbox }) => {
  const naming = '/reverse_geocoding/v3/';
  await sandbox.answer(naming, { hold: true, times: 9 });
  await app.open({ user: '林晓雨' });
  await app.go('Discover');
  await expect(app.text('老街咖啡')).toBeVisible();
  await app.tap('定位中');
  await app.tap('北京市');
  await app.text('北京市').last().tap();
  await app.tap('确定');
  await expect(app.text('什刹海茶馆')).toBeVisible();
  await expect(app.text('老街咖啡')).toHaveCount(0);
  expect((await sandbox.call(ACTION, 2)).fields).toMatchObject({ city: '北京市', nowpage: '1' });

  await sandbox.release(naming);
  await expect.poll(() => app.page.evaluate(() => GOD.location.latitude)).toBeGreaterThan(31);
  await app.tap('消费账单');
  await expect(app.text('江边小厨')).toBeVisible();
  await app.back();
  const { fields } = await sandbox.call(ACTION, 3);
  expect(fields).toMatchObject({ city: '北京市', map_latitude: expect.stringMatching(/^31\./) });
  await expect(app.text(/^\d+km$/).first()).toBeVisible();
});

test("a shop's code opens its payment page for verified users", async ({ app, sandbox }) => {
  const scan = async (text: string) => {
    await app.tap('扫一扫');
    await app.choose([codeOf(text)], '相册');
    await expect(app.page.getByTestId('scanner')).toHaveCount(0);
  };
  await app.open({ user: '林晓雨' });
  await app.go('Discover');
  await expect(app.text('老街咖啡')).toBeVisible();
  await app.page.evaluate(() => {
    const { navigate } = GOD.navigationRef!;
    const opened: unknown[] = [];
    Object.assign(window, { opened });
    GOD.navigationRef!.navigate = (...target) => {
      opened.push(target);
      navigate(...target);
    };
  });
  await scan('https://orbelle.example/pay?number=S81&ID=100357&money=26.00');
  await scan('https://orbelle.example/pay?number=S82');
  await scan('https://orbelle.example/?ID=100357');
  await expect(app.text('未扫描到正确的二维码')).toBeVisible();
  expect(await app.page.evaluate(() => (window as never as { opened: unknown }).opened)).toEqual([
    ['ConfirmPayment', { number: 'S81', user: '100357', money: '26.00' }],
    ['ConfirmPayment', { number: 'S82', user: '', money: '' }],
  ]);
  expect(await app.place()).toEqual(['Discover', undefined]);

  // Each answer contains whether the user is verified. Before the app refuses, it asks the server again.
  await sandbox.answer(ACTION, { data: [{ real_is_ok: 1, shop_is_ok: 0 }] });
  await sandbox.answer('user_info_show', { data: [{ real_is_ok: 1 }] });
  await app.tap('消费账单');
  await expect(app.text('江边小厨')).toBeVisible();
  await app.back();
  await expect(app.text('老街咖啡')).toHaveCount(0);
  await scan('https://orbelle.example/pay?number=S83');
  await expect(app.text('账户未实名，请完成实名后操作')).toBeVisible();
  await expect.poll(() => app.place()).toEqual(['Authentication', undefined]);
  await app.back();
  await app.tap('扫一扫');
  await app.tap('我的护照码');
  await expect.poll(() => app.place()).toEqual(['Invitation', undefined]);
});

test('the entry to the application depends on the user', async ({ app, sandbox }) => {
  await sandbox.answer(ACTION, { code: 5001, msg: '服务繁忙' });
  await app.open({ user: '陈嘉豪' });
  await app.go('Discover');
  await expect(app.text('服务繁忙')).toBeVisible();
  // It is not known yet whether the user has a shop.
  await expect(app.button('商家入驻')).toBeDisabled();
  await app.tap(RETRY);
  await expect(app.text('商家中心')).toBeVisible();

  await sandbox.answer(ACTION, { data: [{ real_is_ok: 3, shop_is_ok: 0 }] });
  await app.pull();
  await app.tap('商家入驻');
  await expect.poll(() => app.place()).toEqual(['MerchantApplication', undefined]);
});

test('the bill lists all payments, or says that there are none', async ({ app, sandbox }) => {
  const action = 'red_order_pay';
  await app.open({ user: '林晓雨' });
  await app.go('PaymentRecord');
  for (const text of ['商户ID: 6106', '268.00元', '招商银行储蓄卡', '268积分', '13.40积分']) {
    await expect(app.text(text).first()).toBeVisible();
  }
  await sandbox.answer(action, { code: 5001, msg: '服务繁忙' });
  await app.scroll(9000);
  await app.tap(RETRY);
  await scrollTo(app, '什刹海茶馆');
  const pages = (await sandbox.calls(action)).map(({ fields }) => fields.nowpage);
  expect(pages).toEqual(['1', '2', '2']);

  await sandbox.answer(action, { data: [{ orderListArray: {} }] });
  await app.pull();
  await app.scroll(-9000);
  await app.pull();
  await expect(app.text('暂无相关记录')).toBeVisible();
});
