import { RETRY } from './app';
import { expect, test } from './fixtures';

const ACTION = 'view_infomation_list';

/** The answer with a page of ten rows, from a number on. Only their titles are unique. */
const page = (type: string, nowpage: number, name: string, first: number) => ({
  where: { type, nowpage: String(nowpage) },
  data: [
    {
      infomationResultData: Array.from({ length: 10 }, (_, index) => ({
        number: String(index),
        title: `${name}${first + index}`,
      })),
    },
  ],
});

test('a list shows the newest filter, each row once, and a visible retry', async ({
  app,
  sandbox,
}) => {
  const asked = async (type: string, nowpage: string) => {
    const calls = await sandbox.calls(ACTION);
    return calls.filter(({ fields }) => fields.type === type && fields.nowpage === nowpage).length;
  };
  await sandbox.answer(ACTION, { code: 5001, msg: '服务繁忙' });
  await sandbox.answer(ACTION, page('', 1, '新闻', 1));
  // Two new rows at the top have moved two rows to the next page.
  await sandbox.answer(ACTION, page('', 2, '新闻', 9));
  await sandbox.answer(ACTION, { ...page('', 3, '新闻', 19), hold: true });
  await app.open({ stage: 'list' });
  await expect(app.text('服务繁忙')).toBeVisible();
  await expect(app.text(RETRY)).toBeInViewport();
  await app.tap(RETRY);
  await expect(app.text('新闻1')).toBeVisible();
  await app.scroll(9000);
  await expect(app.text('新闻18')).toBeAttached();
  for (const text of ['新闻9', '新闻10']) await expect(app.text(text)).toHaveCount(1);

  // A page of the former filter answers late.
  await app.scroll(9000);
  await expect.poll(() => asked('', '3')).toBe(1);
  await sandbox.answer(ACTION, page('notice', 1, '公告', 1));
  await app.tap('公告');
  await expect(app.text('公告1')).toBeInViewport();
  await sandbox.answer(ACTION, { ...page('notice', 1, '旧闻', 1), hold: true });
  await app.tap('重载');
  await expect.poll(() => asked('notice', '1')).toBe(2);
  await sandbox.answer(ACTION, page('event', 1, '活动', 1));
  await app.tap('活动');
  await expect(app.text('活动1')).toBeInViewport();
  await sandbox.release(ACTION);

  await sandbox.answer(ACTION, { ...page('event', 1, '活动', 1), hold: true });
  await app.pull();
  await expect.poll(() => asked('event', '1')).toBe(2);
  await app.pull();
  await sandbox.release(ACTION);
  await expect(app.text('活动1')).toBeInViewport();
  for (const text of [/^旧闻/, /^新闻/, /^公告\d/]) await expect(app.text(text)).toHaveCount(0);
  expect(await asked('event', '1')).toBe(2);
});

test('a reload keeps the place, and unchanged rows are not rendered again', async ({
  app,
  sandbox,
}) => {
  await sandbox.answer(ACTION, page('', 1, '新闻', 1));
  await sandbox.answer(ACTION, page('', 2, '新闻', 11));
  await app.open({ stage: 'list' });
  await app.text('新闻1').tap({ trial: true });
  await app.scroll(500);
  await expect(app.text('新闻13')).toBeAttached();
  const draws = async () => {
    await app.tap('计数');
    return /画(\d+)/.exec((await app.log.textContent())!)![1];
  };
  const before = await draws();
  await app.tap('新闻8');
  await app.tap('新闻9');
  await expect(app.log).toHaveText(/^点2 /);
  expect(await draws()).toBe(before);

  const place = async () => (await app.text('新闻8').boundingBox())!.y;
  const read = await place();
  await app.tap('添加');
  await expect(app.text('刚刚发布')).toBeAttached();
  await expect.poll(place).toBeCloseTo(read, 0);
});
