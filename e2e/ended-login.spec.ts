// What the user has not finished when the server ends the login: payments and messages whose result is unknown.
import { CHEN, enter, openRoom, write } from './chatRooms';
import { App } from './app';
import { expect, test } from './fixtures';
import type { SandboxControl } from '../sandbox/SandboxControl';

const PHONE = { lin: '13816620286', chen: '13902357788' };
const LOST_PACKET = /^上次未收到红包或转账的支付结果/;

/** The server ends the login with its answer to the request that every tab sends. */
async function endLogin(app: App, sandbox: SandboxControl) {
  await sandbox.answer('get_message_new', { code: 4000, msg: '登录失效' });
  await app.go('Index', { screen: 'User' });
  await expect(app.text('登录/注册')).toBeVisible();
}

/** Opens the room with its tools, which stay open. */
async function enterRoom(app: App) {
  await enter(app, '林晓雨');
  await app.button('更多功能').tap();
}

async function sendPacket(app: App, greeting: string) {
  await app.button('红包').last().tap();
  await app.field('0.00').fill('5');
  await app.field('恭喜发财，大吉大利').fill(greeting);
  await app.tap('塞进红包');
  await app.type('246810');
}

test('unsent messages and unknown payments are back at the next login of the same user', async ({
  app,
  otherApp,
  sandbox,
}) => {
  await enterRoom(app);
  await sandbox.answer('im_send', { hold: true });
  await sendPacket(app, '新年好');
  await sandbox.call('im_send');
  await write(app, '钱收到了吗');
  await sandbox.answer('red_send', { hold: true });
  await sendPacket(app, '第二个');
  await sandbox.call('red_send', 2);
  await endLogin(app, sandbox);

  await app.signIn(PHONE.lin);
  await expect(app.text(LOST_PACKET)).toBeVisible();
  // The login ends again before the user has read the message.
  await endLogin(app, sandbox);
  await expect(app.text(LOST_PACKET)).toBeHidden();
  await app.signIn(PHONE.lin);
  await app.tap('我知道了');
  await openRoom(app, CHEN);
  const again = app.button('重新发送');
  await expect(again).toHaveCount(2);
  await again.first().tap();
  await again.last().tap();
  await expect(again).toHaveCount(0);
  await enter(otherApp, '陈嘉豪');
  await expect(otherApp.text('新年好')).toHaveCount(1);
  await expect(otherApp.text('钱收到了吗')).toHaveCount(1);

  await app.page.reload();
  await openRoom(app, CHEN);
  await expect(app.text('新年好')).toHaveCount(1);
  await expect(app.text(LOST_PACKET)).toBeHidden();
});

test('another user sees neither messages nor payments of the user before', async ({
  app,
  sandbox,
}) => {
  await enterRoom(app);
  await sandbox.answer('im_send', { hold: true });
  await write(app, '只给嘉豪');
  await sandbox.call('im_send');
  await sandbox.answer('red_send', { hold: true });
  await sendPacket(app, '新年好');
  await sandbox.call('red_send');
  await endLogin(app, sandbox);

  await app.signIn('15021904190');
  await openRoom(app, CHEN);
  await expect(app.text('只给嘉豪')).toBeHidden();
  const store = () => app.page.evaluate(() => JSON.stringify({ ...localStorage }));
  await expect.poll(store).not.toMatch(/只给嘉豪|未收到/);
});

test('a payment that the server refuses with the end of the login is not reported', async ({
  app,
  sandbox,
}) => {
  await enterRoom(app);
  await sandbox.answer('red_send', { code: 4000, msg: '登录失效' });
  await sendPacket(app, '新年好');
  await expect(app.text('登录/注册')).toBeVisible();
  await app.signIn(PHONE.lin);
  await openRoom(app, CHEN);
  await expect(app.text(LOST_PACKET)).toBeHidden();
});

test('an open tab reports the payment of a closed tab', async ({ app, sandbox }) => {
  await enter(app, '林晓雨');
  const closed = new App(await app.page.context().newPage());
  await closed.page.goto('/');
  await openRoom(closed, CHEN);
  await closed.button('更多功能').tap();
  await sandbox.answer('red_send', { hold: true });
  await sendPacket(closed, '新年好');
  await sandbox.call('red_send');
  await closed.page.close();
  await app.visitOtherApp();
  await expect(app.text(LOST_PACKET)).toBeVisible();
});

test('a report of a lost answer is repeated until the user has read it', async ({
  app,
  sandbox,
}) => {
  await enterRoom(app);
  await sandbox.answer('red_send', { cut: 'after' });
  await sendPacket(app, '新年好');
  await expect(app.text(/^未收到红包或转账的支付结果/)).toBeVisible();
  await app.page.reload();
  await expect(app.text(LOST_PACKET)).toBeVisible();
  await app.tap('我知道了');
  await expect(app.text(LOST_PACKET)).toBeHidden();
  await app.page.reload();
  await openRoom(app, CHEN);
  await expect(app.text(LOST_PACKET)).toBeHidden();
});
