import { expect, test } from './fixtures';

test('a new dialog replaces the old one, and stays open when the old one has closed', async ({
  app,
}) => {
  await app.open({ stage: 'popups' });

  await app.tap('连开');
  await expect(app.log).toHaveText('第二个 false');
  await app.tap('取消');
  await expect(app.text('第一个')).toBeHidden();

  await app.tap('重开');
  await expect(app.text('旧的')).toBeHidden();
  await app.text('确认').last().tap();
  await expect(app.log).toHaveText('第二个 false，新的还在');
  await expect(app.text('新的')).toBeHidden();

  await app.tap('导航');
  await app.back();
  await expect(app.text('导航到店')).toBeHidden();
});

test('sheets and menus report the choice once', async ({ app }) => {
  await app.open({ stage: 'popups' });

  await app.tap('动作');
  // Wait until the sheet has stopped moving.
  await app.text('相册上传').tap({ trial: true });
  await app.text('拍照上传').tap({ force: true });
  await app.text('相册上传').dblclick();
  await expect(app.log).toHaveText('相册');
  await expect(app.text('相册上传')).toBeHidden();

  await app.tap('动作');
  await app.back();
  await expect(app.text('相册上传')).toBeHidden();
  await app.tap('单选');
  await app.tap('同城配送');
  await expect(app.log).toHaveText('相册，选了同城配送');

  await app.tap('菜单');
  await app.tap('添加朋友');
  await app.tap('长按');
  await app.tap('复制');
  await expect(app.log).toHaveText('相册，选了同城配送，添加朋友，复制');
});

test('a dialog can be used with the keyboard, and each button acts once', async ({ app, page }) => {
  await app.open({ stage: 'popups' });
  await app.tap('确认');
  await expect(app.text('删除这张银行卡？')).toBeVisible();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Space');
  await page.keyboard.press('Space');
  await expect(app.text('删除这张银行卡？')).toBeHidden();
  await expect(app.log).toHaveText('已删除');
});
