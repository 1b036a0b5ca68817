import { expect, test } from './fixtures';

const notes = '聊天支持语音转文字';

test('only a forced update from an automatic check cannot be dismissed', async ({
  app,
  page,
  sandbox,
}) => {
  await app.open({ stage: 'upgrade' });
  const data = [{ isUpdate: '1', isForce: 1, version: '2.3.0', content: notes }];
  await sandbox.answer('update_version', { data, times: 3 });

  await app.tap('静默');
  await expect(app.log).toHaveText('有新版 true');
  await app.tap('自动');
  await expect(page.getByText(notes)).toBeVisible();
  await expect(page.getByText('暂不更新')).toBeHidden();
  await page.keyboard.press('Escape');
  await page.touchscreen.tap(20, 800);
  // The dialog is still open and does not move.
  await page.getByText(notes).tap({ trial: true });

  await page.reload();
  await sandbox.answer('update_version', { data, times: 1 });
  // The second check starts before the first one has opened its dialog.
  await page.evaluate(() => {
    const button = [...document.querySelectorAll('div')].find((each) => each.innerText === '手动');
    button!.click();
    button!.click();
  });
  await app.tap('暂不更新');
  await expect(page.getByText(notes)).toBeHidden();
  await expect(app.log).toHaveText('关闭');

  await app.tap('手动');
  await expect(page.getByText('当前已是最新版本')).toBeVisible();
  await sandbox.answer('update_version', { code: 5001, msg: '' });
  await app.tap('手动');
  await expect(page.getByText('服务器繁忙，请稍后重试')).toBeVisible();
});

test('the update is downloaded over a secure connection only', async ({ app, page, sandbox }) => {
  await app.open({ stage: 'upgrade' });
  const offer = (android: string) =>
    sandbox.answer('update_version', {
      data: [{ isUpdate: 1, appName: 'OrbelleAI', version: '2.3.0', content: notes, android }],
    });
  await offer('http://downloads.example/orbelle.apk');
  await app.tap('手动');
  await app.tap('立即更新');
  await expect(page.getByText('升级失败，重试或去官网下载最新版本')).toBeVisible();
  await expect(page.getByText('立即更新')).toBeVisible();
  await app.tap('暂不更新');
  await expect(page.getByText(notes)).toBeHidden();

  await offer(`${sandbox.origin}/packages/orbelle.apk`);
  await app.tap('手动');
  const download = page.waitForEvent('download');
  await app.tap('立即更新');
  expect((await download).suggestedFilename()).toMatch(/^OrbelleAI-2\.3\.0-\d{10}\.apk$/);
  await expect(page.getByText('立即安装')).toBeVisible();
});
