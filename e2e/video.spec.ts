import { expect, test } from './fixtures';

test('a video plays in full screen, one at a time', async ({ app, page }) => {
  await app.open({ stage: 'video' });
  const playing = () =>
    page.evaluate(() => [...document.querySelectorAll('video')].map((video) => !video.paused));
  await app.tap('拍摄');
  await expect(app.log).toHaveText(/有片/);

  await app.tap('播放');
  await expect(app.log).toHaveText('有片 false');
  await expect.poll(playing).toEqual([true]);
  const download = page.waitForEvent('download');
  await page.getByLabel('保存到相册').tap();
  expect((await download).suggestedFilename()).toMatch(/\.mp4$/);
  await expect(page.getByText('已保存到相册')).toBeVisible();
  await expect(page.getByLabel('播放')).toBeVisible();
  await page.getByLabel('返回').tap();
  await expect(page.locator('video')).toHaveCount(0);

  await app.tap('预览');
  await expect(page.getByLabel('保存到相册')).toBeHidden();
  await page.getByLabel('删除').tap();
  await expect(app.log).toHaveText(/删除/);
  await expect(page.locator('video')).toHaveCount(0);

  // The second video starts while the first one is still closing.
  await app.tap('换片');
  await expect(page.locator('video')).toHaveCount(1);
  expect(await playing()).toEqual([true]);
});
