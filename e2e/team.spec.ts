// Invitations, and the team of invited users.
import { readFile } from 'node:fs/promises';

import { SMS_CODE } from '../sandbox/world/payments';

import { RETRY } from './app';
import { expect, test } from './fixtures';

test('an invitation is shared as a link and as a poster with a code', async ({
  app,
  page,
  sandbox,
}) => {
  await app.open({ user: '林晓雨' });
  await sandbox.answer('view_friends_list', { status: 502 });
  await app.go('Invitation');
  await app.tap(RETRY);
  await app.tap('复制邀请链接');
  await expect.poll(() => app.clipboard()).toContain('/invite?ID=100286');
  const [download] = await Promise.all([page.waitForEvent('download'), app.tap('分享邀请海报')]);
  await expect(app.text('已保存到相册')).toBeVisible();

  const buffer = await readFile(await download.path());
  await app.go('AddFriends');
  await app.tap('扫一扫');
  await app.choose([{ name: 'poster.png', mimeType: 'image/png', buffer }], '相册');
  await app.passCheck();
  await expect(app.text('慢慢来，比较快')).toBeVisible();
  expect(await sandbox.calls('view_friends_list')).toHaveLength(2);
});

test('the team is listed with what it has earned, and searched by ID or phone', async ({
  app,
  page,
  sandbox,
}) => {
  await app.open({ user: '林晓雨' });
  await app.go('MyTeam');
  await expect(app.text('直推总收益')).toBeVisible();
  await app.tap('陈嘉豪');
  await expect(app.text('用户信息已复制到剪切板')).toBeVisible();
  expect(await app.clipboard()).toMatch(/^100357\n陈嘉豪\n/);

  await app.tap('全部团队');
  const field = app.field('搜索ID或手机号');
  await field.fill('100419');
  await page.getByRole('button', { name: '搜索', exact: true }).tap();
  await expect(app.text(/^ID：/)).toHaveText(['ID：100419']);
  expect(await sandbox.calls('view_friends_list_all')).toHaveLength(2);
  // Searching for the same word again sends another request.
  await page.getByRole('button', { name: '搜索', exact: true }).tap();
  expect((await sandbox.call('view_friends_list_all', 3)).fields).toMatchObject({
    word: '100419',
    nowpage: '1',
  });

  // A refresh searches for the current text of the field.
  await field.fill('1390235');
  await app.pull();
  await expect(app.text(/^ID：/)).toHaveText(['ID：100357']);
});

test('an invitation code at sign-up adds a team member, and a wrong code is refused', async ({
  app,
  otherApp,
}) => {
  await app.open();
  await app.tap('我的');
  await app.field('手机号').fill('13700004321');
  await app.page.getByRole('checkbox').setChecked(true, { position: { x: 8, y: 12 } });
  await app.tap('同意并继续');
  await app.passCheck();
  await app.field('短信验证码').fill(SMS_CODE);
  await app.field('邀请码').fill('999999');
  await app.tap('立即登录');
  await expect(app.text('邀请码不存在，请核对后重试')).toBeVisible();
  await app.field('邀请码').fill('100357');
  await app.tap('立即登录');
  await expect(app.text('圈子').last()).toBeVisible();
  await app.go('PersonalSet');
  await expect(app.text('陈嘉豪')).toBeVisible();

  await otherApp.open({ user: '陈嘉豪' });
  for (const route of ['MyTeam', 'RedPack'] as const) {
    await otherApp.go(route);
    await expect(otherApp.text('Orbelle用户4321').first()).toBeVisible();
  }
});
