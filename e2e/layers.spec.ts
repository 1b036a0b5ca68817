import { expect, test } from './fixtures';

test.beforeEach(({ page }) => page.goto('/stages/index.html?layers'));

test('the second tap of a double tap neither closes nor presses anything', async ({
  page,
  app,
}) => {
  const doubleTap = async (x: number, y: number) => {
    await page.touchscreen.tap(x, y);
    await page.waitForTimeout(80);
    await page.touchscreen.tap(x, y);
  };
  await app.text('询问').waitFor();
  const log = page.getByTestId('log');

  await doubleTap(195, 430);
  await expect(app.text('知道了')).toBeVisible();
  await page.waitForTimeout(300);
  await doubleTap(195, 422);
  await expect(log).toHaveText('关了');
  await expect(app.text('知道了')).toHaveCount(0);

  // A press of the back key while the sheet still rises takes it away.
  await app.tap('选择');
  await page.keyboard.press('Escape');
  await expect(app.text('自提')).toHaveCount(0);
  await app.tap('选择');
  await app.tap('自提');
  await expect(log).toHaveText('关了,自提');
});

test('the loading layer takes touches, keys and the back key', async ({ page, app }) => {
  const log = page.getByTestId('log');
  const field = page.getByPlaceholder('留言');
  await field.fill('你好');
  await app.tap('等待');
  await expect(app.text('请稍候')).toBeVisible();
  await field.focus();
  await page.keyboard.type('吗abc');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Backspace');
  await page.touchscreen.tap(60, 430);
  await app.back();
  await expect(app.text('还在处理')).toBeVisible();
  await expect(app.text('请稍候')).toHaveCount(0);
  await expect(field).toHaveValue('你好');
  await expect(log).toHaveText('');
  await expect(app.text('知道了')).toHaveCount(0);

  await field.press('End');
  await page.keyboard.type('!');
  await page.keyboard.press('Enter');
  await expect(field).toHaveValue('你好!');
  await expect(log).toHaveText('发送');
});
