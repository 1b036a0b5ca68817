import { type App, RETRY } from './app';
import { expect, test } from './fixtures';
import { picture } from './pictures';

/** Opens a generator from its tile. */
async function openTile(app: App, name: string) {
  await app.open({ user: '林晓雨' });
  await app.tap('发现');
  await app.tap(name);
  await expect(app.page.getByTestId('loading')).toBeHidden();
}

async function pickPhoto(app: App) {
  const { page } = app;
  await page.getByRole('button', { name: '点击上传图片' }).tap();
  await app.choose([picture('ff8800', 1600, 1200)]);
  await expect(page.getByTestId('crop')).toBeVisible();
}

test('pictures are made from a description', async ({ app, sandbox }) => {
  const { page } = app;
  await page.clock.install();
  await openTile(app, 'AI绘画');
  await app.tap('生成');
  await expect(app.text('请输入描述')).toBeVisible();

  await app.tap('白狐');
  await app.tap('标签生成器');
  await expect(app.text('请选择Tag')).toBeVisible();
  for (const tag of ['厚涂', '手绘', '厚涂', '水彩', '水彩', '厚涂']) await app.tap(tag);
  await expect(page.getByText('已经选择了 2 个Tag')).toBeVisible();
  await app.tap('前往生成');
  const field = page.getByRole('textbox');
  await expect(field).toHaveValue('白狐，厚涂，手绘');
  await expect(app.text('8/75个字')).toBeVisible();

  await app.tap('竖图');
  await sandbox.answer('ali_ai_text', { code: 5001, msg: '剩余次数不足' });
  await app.tap('生成');
  await expect(app.text('剩余次数不足')).toBeVisible();
  // The result of a job without a number can't be loaded.
  await sandbox.answer('ali_ai_text', { data: [{}], msg: '任务已提交' });
  await app.tap('生成');
  await expect(app.text('生成失败，请稍后重试')).toBeVisible();

  await app.doubleTap(app.text('生成'));
  await expect(app.text('创作生成中，请稍后...')).toBeVisible();
  expect(await sandbox.calls('ali_ai_text')).toHaveLength(3);
  const { fields } = await sandbox.call('ali_ai_text', 3);
  expect(fields).toMatchObject({ text: '白狐，厚涂，手绘', size: '720*1280' });
  expect((await sandbox.call('ali_ai_info')).fields.type).toBe('text');

  // While the page is covered, the app does not ask for the result, and lost answers show no messages.
  await app.go('News');
  await expect(app.text('创作生成中，请稍后...')).toBeHidden();
  await page.clock.runFor(15_000);
  expect(await sandbox.calls('ali_ai_info')).toHaveLength(1);
  await sandbox.answer('ali_ai_info', { cut: 'after' });
  await app.back();
  await sandbox.call('ali_ai_info', 2);
  await page.waitForTimeout(500);
  await expect(page.getByText(/Network Error/)).toBeHidden();

  const source = ['sea', 'mountain', 'city'].map((motif) => `/picture/post/${motif}.svg`);
  await sandbox.answer('ali_ai_info', { data: [{ source }] });
  await page.clock.runFor(5000);
  await expect(page.getByLabel(/^图片\d$/)).toHaveCount(3);
  await expect(app.text('白狐，厚涂，手绘')).toBeVisible();
  await page.clock.runFor(15_000);
  expect(await sandbox.calls('ali_ai_info')).toHaveLength(3);

  // The tile around the picture receives the tap.
  await page.getByLabel('图片2').tap({ force: true });
  await expect(app.text('2 / 3')).toBeVisible();
});

test('typing stops at the limit, phrases may exceed it, and the text is cut when it is sent', async ({
  app,
  sandbox,
}) => {
  await app.page.clock.install();
  await openTile(app, 'AI绘画');
  const field = app.page.getByRole('textbox');
  const words = '雪'.repeat(74);
  await field.fill(words);
  await app.tap('白狐');
  await expect(field).toHaveValue(`${words}，白狐`);
  await field.press('End');
  await field.pressSequentially('山');
  await expect(field).toHaveValue(`${words}，白狐`);
  await app.tap('生成');
  expect((await sandbox.call('ali_ai_text')).fields.text).toBe(`${words}，`);

  // The app stops asking when the user leaves the page.
  await expect(app.text('创作生成中，请稍后...')).toBeVisible();
  await app.back();
  await expect(field).toHaveValue(`${words}，白狐`);
  await app.tap('清空文本');
  await expect(app.text('0/75个字')).toBeVisible();
  await app.page.clock.runFor(11_000);
  expect(await sandbox.calls('ali_ai_info')).toHaveLength(1);
});

test('a cartoon is made from a photo', async ({ app, sandbox }) => {
  const { page } = app;
  await page.clock.install();
  await sandbox.answer('ali_ai_image_init', { cut: 'after' });
  await openTile(app, 'AI动漫');
  await expect(app.text('生成')).toBeHidden();
  await app.tap(RETRY);
  const tips = app.text(/剩余\d+次/);
  const before = (await tips.textContent())!;
  await app.tap('日系动漫');
  // Each scene has its own chosen style.
  await app.tap('风景');
  await app.tap('生成');
  await expect(app.text('请选择风格')).toBeVisible();
  await app.tap('铅笔素描');
  await app.tap('生成');
  await expect(app.text('请上传您的图片')).toBeVisible();

  await pickPhoto(app);
  await app.tap('取消');
  await expect(app.text('图片裁剪失败')).toBeVisible();
  await pickPhoto(app);
  await page.getByRole('button', { name: '旋转' }).tap();
  await app.tap('确认');
  await expect(page.getByText('支持图片格式')).toBeHidden();

  await sandbox.answer('PUT /orbelle-files/', { status: 403 });
  await pickPhoto(app);
  await app.tap('确认');
  await expect(app.text('上传失败，重新上传')).toBeVisible();

  await app.tap('生成');
  await expect(app.text('创作生成中，请稍后...')).toBeVisible();
  const { fields } = await sandbox.call('ali_ai_cartoon');
  expect(fields).toMatchObject({ scene: 'view', style: 'sketch' });
  // The photo of the successful upload, rotated and reduced.
  expect(fields.imgsrc).toMatch(/^aliai\/\w+\.jpg\?s=960-1280$/);

  await sandbox.call('ali_ai_info');
  await page.clock.runFor(5000);
  await expect(app.text('风景-铅笔素描')).toBeVisible();
  const saved = page.waitForEvent('download');
  await app.tap('保存到本地');
  await saved;
  await expect(app.text('已保存到相册')).toBeVisible();

  // The form shows one job less and keeps the choices.
  await app.back();
  await expect(tips).not.toHaveText(before);
  await expect(page.getByRole('radio', { name: '铅笔素描' })).toBeChecked();
});

test('an empty answer is not reported as a failure', async ({ app, sandbox }) => {
  await sandbox.answer('get_request', { data: [{}] });
  await sandbox.answer('ai_list', { data: [{ GoodsTypeArray: [] }] });
  await sandbox.answer('ali_ai_text_init', { data: { list: [] } });
  await app.open({ user: '林晓雨' });
  await app.go('Creation');
  await expect(app.text('暂无数据')).toBeVisible();
  await app.go('AIPicText');
  await app.tap('标签生成器');
  await expect(app.text('暂无数据')).toBeVisible();
  await expect(app.text(RETRY)).toHaveCount(0);
});

test('two digital humans with the same name can both be chosen', async ({ app, page, sandbox }) => {
  const humanArray = ['小欧', '小雅', '小雅'].map((name) => ({ name, ico: '' }));
  await sandbox.answer('human_list', { data: [{ humanArray }] });
  await app.open({ user: '林晓雨' });
  await app.go('DigitalMan');
  const cards = page.getByRole('radio');
  await expect(cards).toHaveCount(3);
  await expect(cards.first()).toBeChecked();
  await cards.last().tap();
  await expect(cards.last()).toBeChecked();
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(1);
});

test('a face style without a name can be used', async ({ app, sandbox }) => {
  const imgsrc = `${sandbox.origin}/ai-sample/face/chef`;
  await sandbox.answer('ali_ai_face_init', { data: [{ list: [{ imgsrc }] }] });
  await openTile(app, 'AI换脸');
  await app.page.getByRole('radio').tap();
  await pickPhoto(app);
  await app.tap('确认');
  await expect(app.page.getByText('支持图片格式')).toBeHidden();
  await app.tap('生成');
  expect((await sandbox.call('ali_ai_face')).fields.style).toBe('');
  // The result has no pictures either.
  await sandbox.answer('ali_ai_info', { data: [{}] });
  await expect(app.text('没有生成图片，请返回重试')).toBeVisible();
  await expect(app.text('保存到本地')).toBeHidden();
});
