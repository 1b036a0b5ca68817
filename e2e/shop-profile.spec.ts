// The forms with a shop's details: for an application, and for a shop that is open.
import { RETRY } from './app';
import { expect, test } from './fixtures';
import { picture } from './pictures';
import { addPhotos, photos, pickPlace } from './shopForms';

const UPLOADS = 'PUT /orbelle-files/';
const FAILED = RETRY;

test('an application names and shows each missing field, and keeps the others', async ({
  app,
  page,
  sandbox,
}) => {
  await app.open({ user: '林晓雨' });
  await sandbox.answer('shop_set_init', { code: 5001, msg: '服务繁忙' });
  await app.go('MerchantApplicationFirst', { applyType: 2 });
  await expect(app.text('服务繁忙')).toBeVisible();
  await app.tap(FAILED);
  const next = app.button('下一步').last();
  const introduction = app.field('店铺业务说明或介绍');

  for (const [warning, place, mend] of [
    ['请输入店铺名称', '店铺名称', () => app.field('店铺名称').fill('南风书店')],
    [
      '请选择主营类型',
      '主营类目',
      async () => {
        await app.tap('选择行业类型');
        await app.tap('图书文具');
      },
    ],
    [
      '请上传营业执照',
      '营业执照照片',
      async () => {
        await app.button('营业执照照片').tap();
        await app.choose([picture('ffeecc')]);
        await expect(page.locator('img[src^="blob:"]').first()).toBeVisible();
        await app.button('开始营业 8:00').tap();
        await app.tap('清除');
      },
    ],
    [
      '请选择营业开始时间',
      '营业时间',
      async () => {
        await app.button('开始营业 ').tap();
        await app.tap('确定');
        await expect(app.text('08:00')).toBeVisible();
      },
    ],
    ['请输入联系电话', '联系方式', () => app.field('联系方式').pressSequentially('021-6371')],
    [
      '请选择商铺所在地区',
      '商家地址',
      async () => {
        await pickPlace(app, '人民广场');
        await expect(app.text(/^上海市.*黄浦区$/)).toBeVisible();
      },
    ],
    ['请输入店铺业务说明或介绍', '店铺业务说明或介绍', () => introduction.fill('旧书与茶')],
    ['请至少上传两张店铺图片', '店铺实景图片', () => addPhotos(app, 'ff0000', '00ff00', '0000ff')],
  ] as const) {
    await next.tap();
    await expect(app.text(warning).last()).toBeVisible();
    await expect(app.text(place).first()).toBeInViewport();
    await mend();
  }

  await expect(photos(app)).toHaveCount(3);
  await sandbox.answer(UPLOADS, { status: 403 });
  await next.tap();
  await expect(app.text('上传失败，重新上传')).toBeVisible();
  await next.tap();
  await expect.poll(async () => (await app.place())[0]).toBe('MerchantApplicationSecond');
  const [, params] = await app.place();
  const stored = expect.stringMatching(/^store\/\w+\.png/);
  expect(params).toMatchObject({
    applyType: 2,
    info: {
      shop_type: 'store',
      shop_name: '南风书店',
      hangye: '311',
      shop_card: expect.stringMatching(/^mall\/\w+\.png/),
      shop_open_time: '08:00',
      shop_end_time: '22:00',
      shop_phone: '0216371',
      shop_map2: '上海市',
      shop_address: expect.stringMatching(/人民广场$/),
      shop_map_longitude: expect.stringMatching(/^121\.\d+$/),
      shop_content: '旧书与茶',
      shop_img: [stored, stored, stored],
      discount_percentage_max: 30,
    },
  });

  // After going back the form is still filled in, and no picture is uploaded twice.
  const sent = (await sandbox.calls(UPLOADS)).length;
  await app.back();
  await expect(introduction).toHaveValue('旧书与茶');
  await next.tap();
  await expect.poll(async () => (await app.place())[0]).toBe('MerchantApplicationSecond');
  expect((await app.place())[1]).toEqual(params);
  expect(await sandbox.calls(UPLOADS)).toHaveLength(sent);

  await app.back();
  await expect(introduction).toBeVisible();
  await app.back();
  await expect(app.text('退出此次编辑？')).toBeVisible();
  await app.tap('取消');
  await expect(app.field('店铺名称')).toHaveValue('南风书店');
});

test('an earlier application is loaded into the form', async ({ app, sandbox }) => {
  const earlier = {
    shop_type: 'shop',
    shop_name: '南风书店',
    shop_hangye: '生活',
    shop_card: '/picture/licence/a.svg',
    shop_phone: '13816620286',
    shop_map1: '上海市',
    shop_map2: '上海市',
    shop_address: '人民大道1号',
    shop_map_longitude: 121.47,
    shop_map_latitude: '31.23',
    shop_content: '旧书与茶',
    shop_open_time: '09:00',
    shop_end_time: '21:00',
    resultData: [{ code: 7, name: '书店' }],
  };
  await app.open({ user: '林晓雨' });
  await sandbox.answer('shop_set_init', { cut: 'before' });
  await sandbox.answer('shop_set_init', { data: [earlier], times: 2 });
  await app.go('MerchantApplicationFirst', { applyType: 1, edit: true });
  await expect(app.text(FAILED)).toBeVisible();
  await expect(app.text('下一步')).toBeHidden();
  await app.tap(FAILED);
  const name = app.field('店铺名称');
  await expect(name).toHaveValue('南风书店');
  await name.fill('北风书店');
  await app.pull();
  await expect(name).toHaveValue('南风书店');
  // The shop's former category is no longer in the list.
  await expect(app.text('选择行业类型')).toBeVisible();

  await app.tap('下一步');
  await expect.poll(async () => (await app.place())[0]).toBe('MerchantApplicationSecond');
  const { resultData: _, shop_hangye: hangye, ...same } = earlier;
  expect((await app.place())[1]).toMatchObject({
    applyType: 1,
    info: {
      ...same,
      hangye,
      shop_card: expect.stringMatching(/\/licence\/a.svg$/),
      shop_map_longitude: '121.47',
      shop_img: [],
      step_length: 1,
    },
  });
  await app.back();
  await expect(name).toBeVisible();
  await app.back();
  await expect(name).toHaveCount(0);
});

test('a merchant can change the details of an open shop', async ({ app, sandbox }) => {
  await app.open({ user: '陈嘉豪' });
  await app.tap('发现');
  await sandbox.answer('shop_set_init', { code: 5001, msg: '服务繁忙' });
  await app.tap('编辑商家信息');
  await app.tap(FAILED);
  await expect(app.text('老街咖啡')).toBeVisible();
  await expect(photos(app)).toHaveCount(4);

  const phone = app.field('联系方式');
  await phone.tap();
  await expect(phone).toBeFocused();
  await phone.blur();
  const save = async (answer = '确认') => {
    await app.button('完成').tap();
    await expect(app.button('取消')).toBeVisible();
    await app.tap(answer);
  };
  await save('取消');
  await sandbox.answer('shop_update', { code: 5001, msg: '请稍后再试' });
  await save();
  await expect(app.text('请稍后再试')).toBeVisible();
  expect((await sandbox.call('shop_update')).fields).toMatchObject({
    shop_phone: '021-64450210',
    hangye: '302',
    shop_hangye: '302',
    shop_open_time: '08:00',
    shop_img: expect.stringMatching(/^([^,]*\/picture\/shop\/[^,]+,){3}[^,]+$/),
  });

  await phone.fill('021-64450211');
  await app.tap('咖啡甜品');
  await app.tap('餐饮美食');
  await app.field('店铺业务说明或介绍').fill('豆'.repeat(120));
  for (const count of [3, 2, 1]) {
    await app.button('移除').first().tap();
    await app.tap('确认');
    await expect(photos(app)).toHaveCount(count);
  }
  await save();
  await expect(app.text('请至少上传两张店铺图片')).toBeVisible();
  await expect(photos(app)).toBeInViewport();
  await addPhotos(app, 'ff8800');
  await expect(photos(app)).toHaveCount(2);
  await sandbox.answer('shop_update', { cut: 'after' });
  await save();
  await expect(app.text('操作成功')).toBeVisible();
  expect(await sandbox.calls('shop_update')).toHaveLength(2);

  await app.tap('编辑商家信息');
  await expect(phone).toHaveValue('021-64450211');
  await expect(app.text('餐饮美食')).toBeVisible();
  await expect(photos(app)).toHaveCount(2);
  await expect(app.field('店铺业务说明或介绍')).toHaveValue('豆'.repeat(100));
});

test('an online shop has a banner, and the route replaces a missing shop type', async ({
  app,
  sandbox,
}) => {
  const shop = {
    shop_name: '小熊书店',
    // For older shops this field contains the category's name, not its code.
    shop_hangye: '旧书',
    resultData: [{ code: 7, name: '旧书' }],
    shop_banner: '/picture/banner/sea.svg',
  };
  const shopBannerArray = ['a', 'b'].map((name) => ({ imgsrc: `/picture/shop/${name}.svg` }));
  await sandbox.answer('shop_set_init', { data: [{ ...shop, shop_type: 'shop' }] });
  await sandbox.answer('shop_set_init', { data: [{ ...shop, shopBannerArray }] });
  await app.open({ user: '陈嘉豪' });
  for (const [mend, sent] of [
    [
      async () => {
        await app.tap('点击替换图片');
        await app.choose([picture('ff8800')]);
        await expect(app.page.locator('img[src^="blob:"]').first()).toBeVisible();
      },
      /^mall\/\w+\.png/,
    ],
    [() => expect(photos(app)).toHaveCount(2), /\/shop\/a.svg,.*\/shop\/b.svg$/],
  ] as const) {
    await app.go('OfflineEditShopInformation', { shop_type: 'store' });
    await expect(app.text('旧书')).toBeVisible();
    await mend();
    await app.button('完成').tap();
    await app.tap('确认');
    await expect(app.text('小熊书店')).toHaveCount(0);
    const { fields } = (await sandbox.calls('shop_update')).at(-1)!;
    expect(fields).toMatchObject({ shop_img: expect.stringMatching(sent), hangye: '旧书' });
  }
});
