// The activity that rewards invitations: the poster, the prize, and the marquee of winners.
import { readFile } from 'node:fs/promises';

import { users } from '../sandbox/world/users';

import { type App, RETRY } from './app';
import { expect, test } from './fixtures';

async function openActivity(app: App, user: '林晓雨' | '王思琪') {
  await app.open({ user });
  // The browser's back key skips pages that the user has not touched.
  await app.tap('发现');
  await app.go('RedPack');
  await expect(app.text('拉新收益排行榜')).toBeVisible();
}

/** Taps the back arrow. The tap waits until nothing covers the arrow. */
const leave = ({ page }: App) =>
  page.getByRole('button', { name: '返回' }).filter({ visible: true }).tap();

const close = ({ page }: App) => page.getByRole('button', { name: '关闭' }).first().tap();

async function savePoster(app: App) {
  await app.tap('立即邀请');
  const [download] = await Promise.all([
    app.page.waitForEvent('download'),
    app.tap('保存海报 邀请好友'),
  ]);
  // The buttons are hidden while the picture is being saved.
  await expect(app.text('复制链接')).toBeVisible();
  return {
    name: 'poster.png',
    mimeType: 'image/png',
    buffer: await readFile(await download.path()),
  };
}

test('the scanner reads the code of the invitation poster, and a prize is shown once', async ({
  app,
  page,
  sandbox,
  baseURL,
}) => {
  await openActivity(app, '林晓雨');
  await expect(app.text('恭喜您获得')).toBeVisible();
  await app.back();
  await expect(app.text('恭喜您获得')).toHaveCount(0);
  await expect(app.text('邀请好友')).toHaveCount(3);

  // Fields that are missing in an answer keep their values, except the prize.
  await sandbox.answer('red_list_new', { data: [{ have_money: '88.80', memberArray: null }] });
  await app.tap('陈嘉豪');
  await expect.poll(() => page.evaluate(() => GOD.routeName)).toBe('FriendInformation');
  await leave(app);
  await expect(app.text('88.80')).toBeVisible();
  await expect(app.text('邀请好友')).toHaveCount(3);

  const link = `${baseURL}/invite?ID=100286`;
  const posters = [await savePoster(app)];
  await app.tap('复制链接');
  await expect(app.text('邀请链接已复制')).toBeVisible();
  expect(await app.clipboard()).toBe(link);
  await close(app);
  await page.setViewportSize({ width: 320, height: 568 });
  posters.push(await savePoster(app));
  await close(app);
  await expect(app.text('复制链接')).toHaveCount(0);
  await expect(app.text('恭喜您获得')).toHaveCount(0);

  await app.open({ stage: 'camera' });
  for (const poster of posters) {
    await app.tap('扫码');
    await app.choose([poster], '相册');
    await expect(page.getByTestId('scanner')).toHaveCount(0);
  }
  const read = `["read","${link}"]["photo","${link}"]`;
  await expect(app.log).toHaveText(read + read);
});

test('a user who is not verified must pass the face check before inviting', async ({
  app,
  page,
  sandbox,
}) => {
  await sandbox.answer('red_list_new', { status: 502 });
  await app.open({ user: '王思琪' });
  await app.tap('发现');
  await app.go('RedPack');
  await expect(app.text('立即邀请')).toBeHidden();
  await app.tap(RETRY);
  for (const control of ['邀请', '邀请好友', '立即邀请']) {
    await app.tap(control);
    await expect(app.text('立即识别')).toBeVisible();
    if (control === '立即邀请') users().get('100419')!.isVerified = true;
    await leave(app);
  }
  await expect(app.text('恭喜您获得')).toBeVisible();
  await app.tap('领取');
  await app.tap('立即邀请');
  await expect(app.text('复制链接')).toBeVisible();
});

const MARQUEES = ['loop', 'once', 'ticker', 'lonely', 'fast'];

test('a marquee scrolls through content that is wider than the marquee', async ({ app, page }) => {
  await page.clock.install();
  await app.open({ stage: 'marquee' });
  await app.text('开始').waitFor();
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  /** A marquee renders its content twice, one still and one moving copy: only one of them is visible. */
  const placeOf = async (name: string) =>
    (await page.getByTestId(name).filter({ visible: true }).boundingBox())!.x;
  const expectPlaces = async (wait: number, places: number[]) => {
    await page.clock.runFor(wait);
    for (const [index, place] of places.entries()) {
      const name = MARQUEES[index]!;
      expect(Math.abs((await placeOf(name)) - place), `way of "${name}"`).toBeLessThan(15);
    }
  };

  await app.tap('停止');
  await app.tap('开始');
  const ended = await app.log.textContent();
  await expectPlaces(600, [-100, -40, -100, -100, -200]);
  await expectPlaces(1400, [-200, 0, -380, -380, -160]);
  await expectPlaces(700, [-120, 0, 280, 0, -200]);
  await expect(app.log).toHaveText(`${ended} once lonely`);

  // Content that just fits does not move, and neither does a marquee that is stopped at once.
  await app.tap('正好');
  await expectPlaces(600, [0, 0, 0, 0, 0]);
  await app.tap('停止');
  await app.tap('变长');
  await app.tap('停止');
  await expectPlaces(600, [0, 0, 0, 0, 0]);
});
