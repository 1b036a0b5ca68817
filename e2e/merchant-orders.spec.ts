// Merchants ship the orders of the mall.
import type { Plan } from '../sandbox/server/control';

import { type App, RETRY } from './app';
import { expect, test } from './fixtures';
import { codeOf } from './pictures';

const PASSWORD = '112233';
/** An order that 林晓雨 has paid. */
const ORDER = 'M500208';
/** The number of the next order. */
const NEW_ORDER = 'M500210';

async function fillIn(app: App, carrier: string, parcel: string) {
  await app.field('请输入物流名称').fill(carrier);
  await app.field('请输入物流单号').fill(parcel);
}

test('a paid order is shipped and reaches the buyer', async ({ app, otherApp, sandbox }) => {
  const { page } = app;
  await app.open({ user: '苏青' });
  await app.go('MerchantCenter');
  await app.tap('订单管理');
  await expect(app.tab('待发货')).toContainText('6');
  await otherApp.open({ user: '林晓雨' });
  await otherApp.go('OrderChecked', { type: 'goods', shop: [{ goods: '70003', sum: 1 }] });
  await otherApp.tap('立即下单');
  await otherApp.tap('确认支付');
  await otherApp.passCheck();
  await expect(otherApp.text('Qiv商城订单')).toBeVisible();
  expect((await sandbox.call('order_manager_list')).fields).toMatchObject({
    state: 'order_sum',
    nowpage: '1',
    pagesize: '20',
    word: '',
  });
  await app.tab('待发货').tap();
  await expect(app.tab('待发货')).toContainText('7');
  await app.tap(`单号:${NEW_ORDER}`);
  await expect(app.text('上海市黄浦区泰康路210弄7号302室')).toBeVisible();
  await expect(app.text('付款时间')).toBeVisible();
  await expect(app.text('发货时间')).toBeHidden();
  await app.tap('立即发货');
  await expect(app.text('请输入物流名称')).toBeVisible();

  await page.getByLabel('选择物流公司').tap();
  await page.getByLabel('Z', { exact: true }).tap();
  await expect(app.text('中通国际')).toBeInViewport();
  await app.field('物流运输').fill('物流');
  await expect(app.text('安能物流')).toBeInViewport();
  await app.field('物流运输').fill('顺丰');
  await expect(page.getByRole('button', { name: /顺丰/ })).toHaveText([
    '顺丰快递',
    '顺丰速运',
    '新顺丰（NSF）',
  ]);
  await app.tap('顺丰速运');
  await expect(app.field('请输入物流名称')).toHaveValue('顺丰速运');
  await app.field('请输入物流单号').fill('  ');
  await app.tap('立即发货');
  await expect(app.text('请输入物流单号')).toBeVisible();
  await page.getByLabel('扫描物流单号').tap();
  await app.choose([codeOf('SF10001')], '相册');
  await expect(app.field('请输入物流单号')).toHaveValue('SF10001');

  // A refused password is not sent again: the user types six new digits.
  await app.tap('立即发货');
  await expect(app.text('交易密码')).toBeVisible();
  await app.type('111111');
  await app.passCheck();
  await expect(app.text('支付密码错误')).toHaveCount(2);
  await expect(page.getByTestId('code-dot')).toHaveCount(0);
  await expect(app.text('安全验证')).toBeHidden();
  await app.type(PASSWORD);
  await app.passCheck();
  await expect(app.text('发货成功')).toBeVisible();
  await expect(app.text('发货时间')).toBeVisible();
  await expect(app.text('立即发货')).toBeHidden();
  await app.tap('复制');
  await expect(app.text('物流信息已复制到剪切板')).toBeVisible();
  const sent = (await sandbox.calls('order_send')).map(({ fields }) => fields);
  expect(sent.map(({ trade_password }) => trade_password)).toEqual(['111111', PASSWORD]);
  expect(sent[1]).toMatchObject({
    order_number: NEW_ORDER,
    type: 'send',
    beizhu: '',
    imgsrc: '',
    send_name: '顺丰速运',
    send_number: 'SF10001',
  });

  await app.back();
  await expect(app.tab('待发货')).toContainText('6');
  await expect(app.text(`单号:${NEW_ORDER}`)).toBeHidden();

  await otherApp.go('OrderDetails', { number: NEW_ORDER });
  await expect(otherApp.text('Qiv商城订单')).toBeHidden();
  await expect(otherApp.text('SF10001')).toBeVisible();
  await otherApp.tap('确认收货');
  await otherApp.tap('确认提交');
  await otherApp.passCheck();
  await expect(otherApp.text('SF10001')).toBeHidden();
  await app.tab('已完成').tap();
  await expect(app.text(`单号:${NEW_ORDER}`)).toBeVisible();
});

test('an order that the buyer has cancelled is not shipped', async ({ app, otherApp, sandbox }) => {
  await app.open({ user: '苏青' });
  await app.go('ManagerOrderDetail', { number: ORDER });
  await fillIn(app, '邻里同城配送', 'TC 20261224');
  await app.tap('立即发货');
  await otherApp.open({ user: '林晓雨' });
  await otherApp.go('OrderDetails', { number: ORDER });
  await otherApp.tap('申请退款');
  await otherApp.page.getByRole('textbox').last().fill('不想要了');
  await otherApp.tap('立即申请');
  await otherApp.tap('确认提交');
  await otherApp.passCheck();
  await expect(otherApp.text('退款已提交')).toBeVisible();

  await app.type(PASSWORD);
  await app.passCheck();
  await expect(app.text('该订单不能发货').first()).toBeVisible();
  await app.back();
  await expect(app.text('已退款').first()).toBeVisible();
  await expect(app.text('立即发货')).toBeHidden();

  // The sheet closes if the order no longer exists.
  await app.go('ManagerOrderDetail', { number: 'M500101' });
  await fillIn(app, '邻里同城配送', 'TC 20261225');
  await app.tap('立即发货');
  const gone = { code: 5001, msg: '订单不存在' };
  await sandbox.answer('order_send', gone);
  await sandbox.answer('order_manager_list', gone);
  await app.type(PASSWORD);
  await app.passCheck();
  await expect(app.text('交易密码')).toBeHidden();
  await expect(app.text('订单详情')).toBeHidden();
});

test('the order is refreshed on return, and typed text stays', async ({ app, sandbox }) => {
  const leaveAndReturn = async () => {
    await app.go('MerchantCenter');
    await expect(app.text('商家账单')).toBeVisible();
    await app.page.getByLabel('返回').last().tap();
  };
  await app.open({ user: '苏青' });
  await app.go('ManagerOrderDetail', { number: ORDER });
  await fillIn(app, '申通快递', 'ST778');
  await leaveAndReturn();
  await sandbox.call('order_manager_list', 2);
  await expect(app.field('请输入物流单号')).toHaveValue('ST778');
  const order = { number: ORDER, state: 5, state_show: '已退款' };
  await sandbox.answer('order_manager_list', { data: [{ orderListArray: [order] }] });
  await leaveAndReturn();
  await expect(app.text('已退款').first()).toBeVisible();
  await expect(app.text('立即发货')).toBeHidden();
});

const UNKNOWN = '未收到处理结果，请以订单记录为准';

const LOST: { number: string; plan: Plan; told: string; isSent: boolean }[] = [
  { number: 'M500101', plan: { cut: 'before' }, told: UNKNOWN, isSent: false },
  { number: 'M500108', plan: { status: 502 }, told: UNKNOWN, isSent: false },
  { number: 'M500115', plan: { cut: 'after', hold: true }, told: UNKNOWN, isSent: true },
  // The browser repeats the request by itself.
  { number: 'M500122', plan: { cut: 'unanswered' }, told: '发货成功', isSent: true },
];

test('one press ships one parcel, and after a lost answer the order loads first', async ({
  app,
  sandbox,
}) => {
  await app.open({ user: '苏青' });
  for (const [index, { number, plan, told, isSent }] of LOST.entries()) {
    await app.go('ManagerOrderDetail', { number });
    await expect(app.text(number)).toBeVisible();
    // The form is empty: the typed number belongs to another order.
    await expect(app.field('请输入物流单号')).toHaveValue('');
    await fillIn(app, '申通快递', 'ST778');
    await sandbox.answer('order_send', plan);
    await sandbox.answer('order_manager_list', { cut: 'before' });
    await app.tap('立即发货');
    await app.type(PASSWORD);
    await app.passCheck();
    if (plan.hold) {
      await sandbox.call('order_send', index + 1);
      await app.text('安全验证').dispatchEvent('click');
      await sandbox.release('order_send');
    }
    await expect(app.text(told)).toBeVisible();
    if (told === UNKNOWN) await app.tap('我知道了');
    // The order can't be shipped until it has loaded again.
    await expect(app.text('立即发货')).toBeHidden();
    await app.tap(RETRY);
    await expect(app.text(isSent ? '发货时间' : '立即发货')).toBeVisible();
    if (!isSent) await expect(app.field('请输入物流单号')).toHaveValue('ST778');
    expect(await sandbox.calls('order_send')).toHaveLength(index + 1);
  }
});

test('a check that continues keeps the typed password', async ({ app, sandbox }) => {
  await app.open({ user: '苏青' });
  await app.go('ManagerOrderDetail', { number: ORDER });
  await fillIn(app, '京东', 'JD5');
  const robot_url = new URL('/check', app.page.url()).href;
  await sandbox.answer('machine_init', { data: [{ robot_url, robot_type: 'nvc' }] });
  await sandbox.answer('order_send', { code: 5001, msg: '请再验证一次', data: 400 });
  await app.tap('立即发货');
  await app.type(PASSWORD);
  await app.passCheck();
  await expect(app.text('请再验证一次').first()).toBeVisible();
  await app.tapInside('请再试一次');
  await app.tap('安全验证');
  await expect(app.text('发货成功')).toBeVisible();
});

test('a failed list is loaded by a pull, and changing the tab ends the search', async ({
  app,
  sandbox,
}) => {
  const { page } = app;
  await app.open({ user: '苏青' });
  await sandbox.answer('order_manager_list', { cut: 'before' });
  await app.go('ManagerOrder', { index: 1 });
  await sandbox.call('order_manager_list');
  await expect(app.text('订单加载中')).toBeHidden();
  await app.pull();
  await expect(app.text('单号:M500101')).toBeVisible();

  await app.tap('商户订单管理');
  await app.field('搜索').fill('玲珑小茶壶');
  await page.getByRole('button', { name: '搜索', exact: true }).tap();
  await expect(app.text('单号:M500101')).toBeHidden();
  await expect(app.text(`单号:${ORDER}`)).toBeVisible();
  await app.tab('全部').tap();
  await expect(app.field('搜索')).toBeHidden();
  await expect(app.text('单号:M500101')).toBeVisible();
  await app.scroll(9000);
  await sandbox.call('order_manager_list', 5);
  await app.tab('待发货').tap();
  await expect(app.text('单号:M500101')).toBeVisible();
  const asked = (await sandbox.calls('order_manager_list')).map(({ fields }) => fields);
  expect(asked.map(({ state, nowpage, word }) => [state, nowpage, word])).toEqual([
    ['1', '1', ''],
    ['1', '1', ''],
    ['1', '1', '玲珑小茶壶'],
    ['order_sum', '1', ''],
    ['order_sum', '2', ''],
    ['1', '1', ''],
  ]);

  await app.tap('售后列表');
  await expect(app.text('售后列表(3)')).toBeVisible();
  await app.tap('售后中');
  await expect(app.text('完成时间')).toBeVisible();
  await expect(app.text('立即发货')).toBeHidden();
  await app.tap('山青家居');
  await expect.poll(() => app.place()).toEqual(['MerchantDetailOnline', { number: '6127' }]);
});
