import type { Locator } from '@playwright/test';

import { expect, test } from './fixtures';

test('the second tap of a double tap closes and presses nothing', async ({ page, app }) => {
  // The test controls the clock: a busy machine can't delay the second tap.
  await page.clock.install();
  await app.open({ stage: 'layers' });
  await app.text('询问').waitFor();
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  // In steps, so that the app renders in between.
  const wait = async (time: number) => {
    for (let rest = time; rest > 0; rest -= 50) await page.clock.runFor(Math.min(rest, 50));
  };
  const tap = async (x: number, y: number, time: number) => {
    await page.touchscreen.tap(x, y);
    await wait(time);
  };
  const doubleTap = async (x: number, y: number, pause: number) => {
    await tap(x, y, pause);
    await tap(x, y, 1000);
  };

  let told = '';
  for (const pause of [20, 150, 300]) {
    // The second tap is beside the opened popup, and must not close the popup.
    await doubleTap(60, 430, pause);
    await expect(app.text('知道了')).toBeVisible();
    // The second tap is on the button behind the closed popup, and must not open the popup again.
    await doubleTap(195, 422, pause);
    await expect(app.text('知道了')).toHaveCount(0);
    // The second tap is on a row of the opened sheet, and must not choose the row.
    await doubleTap(195, 822, pause);
    await tap(195, 822, 1000);
    told += '关了,自提,';
    await expect(app.log).toHaveText(told.slice(0, -1));
  }

  // The back key closes a sheet that is still sliding up.
  await tap(195, 822, 100);
  await page.keyboard.press('Escape');
  await wait(1000);
  await expect(app.text('自提')).toHaveCount(0);
});

test('a sheet can be dragged down, but not by a sideways scroller inside it', async ({
  page,
  app,
}) => {
  await app.open({ stage: 'layers' });
  await app.tap('筛选');
  const title = app.text('全部商品');
  // The tap waits until the sheet has stopped moving.
  await title.tap();
  const tags = page.getByTestId('tags');
  await app.drag(page.locator('input').last(), { x: 130 });
  await app.drag(tags, { x: -120 });
  expect(await tags.evaluate(({ scrollLeft }) => scrollLeft)).toBeGreaterThan(50);
  await app.drag(tags, { x: 130 });
  await title.tap();
  await app.drag(title, { x: 130 });
  await expect(title).toHaveCount(0);
});

test.describe(() => {
  test.use({ allowedErrors: /没有这件商品/ });

  test('a fault closes only its own layer, and only the top layer receives keys', async ({
    page,
    app,
    errors,
  }) => {
    await app.open({ stage: 'layers' });
    await app.tap('筛选');
    await app.tap('详情');
    await expect(app.text('展开')).toBeVisible();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await expect(app.text('展开')).toHaveCount(0);
    await expect(app.text('全部商品')).toBeVisible();
    expect(errors.some((text) => text.startsWith('layer:'))).toBe(true);

    await app.back();
    await app.tap('询问');
    await expect(app.text('知道了')).toBeVisible();
  });
});

test('the loading layer blocks touches, keys and the back key', async ({ page, app }) => {
  await app.open({ stage: 'layers' });
  const field = app.field('留言');
  await field.fill('你好');
  await app.tap('等待');
  await expect(app.text('请稍候')).toBeVisible();
  await field.focus();
  await page.keyboard.type('吗abc');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Backspace');
  await page.touchscreen.tap(60, 430);
  await app.back();
  await expect(app.text('请稍候')).toBeVisible();
  await page.evaluate(() => GOD.fn.loading.hide());
  await expect(app.text('请稍候')).toHaveCount(0);
  await expect(field).toHaveValue('你好');
  await expect(app.log).toHaveText('');
  await expect(app.text('知道了')).toHaveCount(0);

  await field.press('End');
  await page.keyboard.type('!');
  await page.keyboard.press('Enter');
  await expect(field).toHaveValue('你好!');
  await expect(app.log).toHaveText('发送');

  // The loading layer blocks the back key for an open sheet, also while the tile of a call is shown.
  await app.tap('通话');
  await app.tap('筛选');
  await expect(app.text('详情')).toBeVisible();
  await page.evaluate(() => GOD.fn.loading.show());
  await app.back();
  await page.evaluate(() => GOD.fn.loading.hide());
  await app.tap('详情');
  await expect(app.text('展开')).toBeVisible();
});

test.describe('in a wide window', () => {
  test.use({ viewport: { width: 1280, height: 800 }, isMobile: false });

  test('a payment, the face check and a video stay within the column of the app', async ({
    page,
    app,
    sandbox,
  }) => {
    const edges = async (element: Locator) => {
      const { x, width } = (await element.boundingBox())!;
      return [x, x + width];
    };
    await app.open({ user: '林晓雨', stage: 'payment' });
    await app.tap('转账');
    const keys = ['1', '3'].map((key) => page.getByTestId(`key-${key}`));
    expect((await edges(keys[0]!))[0]).toBe(400);
    expect((await edges(keys[1]!))[1]).toBe(880);
    await page.setViewportSize({ width: 360, height: 640 });
    await expect.poll(() => edges(keys[1]!)).toEqual([240, 360]);
    expect(await edges(page.getByTestId('code-boxes'))).toEqual([15, 345]);
    await page.setViewportSize({ width: 1280, height: 800 });
    await sandbox.answer('red_send', { data: [] });
    await app.type('246810');
    await expect(app.log).toHaveText('已转账');

    await app.open({ user: '林晓雨', stage: 'camera' });
    await app.tap('人脸');
    await app.tap('立即验证');
    await expect(app.log).toHaveText(/验证通过/);

    await app.open({ stage: 'video' });
    await app.tap('拍摄');
    await expect(app.log).toHaveText(/有片/);
    await app.tap('播放');
    await expect.poll(() => edges(page.locator('video'))).toEqual([400, 880]);
    await page.getByLabel('返回').tap();
    await expect(page.locator('video')).toHaveCount(0);
  });
});
