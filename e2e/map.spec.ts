import type { Page } from '@playwright/test';

import { expect, test } from './fixtures';

const SUGGESTION = '/place/v2/suggestion';
/** The People's Square, as a phone measures it. */
const SQUARE = { latitude: 31.23232924, longitude: 121.46916226 };

const log = (page: Page) => page.getByTestId('log');
const tap = (page: Page, text: string) => page.getByText(text, { exact: true }).last().tap();
const field = (page: Page) => page.getByPlaceholder('请输入地址');

/** The tiles asked for so far, without their layer. */
function watchTiles(page: Page) {
  const tiles: string[] = [];
  page.on('request', (request) => {
    const tile = /\/tiles\/ground\/(.*)\.svg$/.exec(request.url())?.[1];
    if (tile) tiles.push(tile);
  });
  return tiles;
}

/** Where the map shows a name's dot in the window, read from its pictures. */
const findName = (page: Page, name: string) =>
  page.evaluate(async (text) => {
    const pictures = [
      ...document.querySelectorAll<HTMLImageElement>('img[src*="/tiles/names/18/"]'),
    ];
    for (const picture of pictures) {
      const markup = await (await fetch(picture.src)).text();
      const [, x, y] =
        new RegExp(`cx="(\\S+)" cy="(\\S+)"[^>]*><text[^>]*>${text}<`).exec(markup) ?? [];
      const side = Number(/viewBox="0 0 (\S+)/.exec(markup)![1]);
      const isOwn = [x, y].every((at) => Number(at) >= 0 && Number(at) < side);
      const { left, top, width } = picture.getBoundingClientRect();
      const scale = width / side;
      if (isOwn) return { x: left + Number(x) * scale, y: top + Number(y) * scale };
    }
    return null;
  }, name);

test('the map follows fingers and the wheel, and asks for what is in sight', async ({ page }) => {
  const tiles = watchTiles(page);
  await page.goto('/stages/?map');
  await page.mouse.move(200, 400);
  await page.mouse.down();
  await page.mouse.move(100, 300, { steps: 5 });
  await page.waitForTimeout(100);
  await page.mouse.up();
  await expect(log(page)).toHaveText('121.4975 31.2449 18.0');
  expect(tiles).toContain('18/219535/107103');

  tiles.length = 0;
  await tap(page, '远看');
  await expect(log(page)).toHaveText(/ 13\.0$/);
  expect(tiles).toContain('13/6860/3346');
  // Those that are only passed are not fetched.
  expect(tiles.filter((tile) => !/^1[13]\//.test(tile))).toEqual([]);

  await page.mouse.wheel(0, -600);
  await expect(log(page)).not.toHaveText(/ 13\.0$/);
  await tap(page, '北京');
  await expect(log(page)).toHaveText(/^116\.4040 39\.9150/);

  await tap(page, '拍照');
  const photo = page.getByTestId('photo').locator('img');
  await expect(photo).toHaveJSProperty('naturalWidth', 780);
});

test('a finger is understood where the app is a column of the window', async ({ page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto('/stages/?map');
  await page.setViewportSize({ width: 900, height: 800 });
  const map = (await page.getByLabel('地图').boundingBox())!;
  await page.touchscreen.tap(map.x + map.width / 2 + 100, map.y + map.height / 2);
  await expect(log(page)).toHaveText('121.4975 31.2457 18.0');
});

test('a tile that has failed is asked for again when it comes back into sight', async ({
  page,
  sandbox,
}) => {
  const answers: string[] = [];
  page.on('response', (response) => answers.push(`${response.status()} ${response.url()}`));
  await sandbox.answer('/tiles/', { status: 503 });
  await page.goto('/stages/?map');
  await expect.poll(() => answers.some((answer) => answer.startsWith('503'))).toBe(true);
  const [, failed] = answers.find((answer) => answer.startsWith('503'))!.split(' ');
  await tap(page, '北京');
  await expect(log(page)).toHaveText(/^116/);
  expect(answers).not.toContain(`200 ${failed}`);
  await tap(page, '外滩');
  await expect.poll(() => answers).toContain(`200 ${failed}`);
});

test('a place is found by typing, in the region that is chosen', async ({
  page,
  context,
  sandbox,
}) => {
  await context.setGeolocation(SQUARE);
  await page.goto('/stages/?map');
  await tap(page, '选址');
  // The phone stands on the square, so the way there is short.
  await expect(page.getByText('人民广场', { exact: true })).toBeVisible();
  await expect(page.getByText(/^11\.\dm$/)).toBeVisible();
  expect((await sandbox.calls(SUGGESTION))[0]?.fields).toMatchObject({
    query: '人民大道',
    region: '上海市',
    location: expect.stringMatching(/^31\.230\d*,121\.473/),
  });

  await field(page).pressSequentially('公园', { delay: 100 });
  await expect(page.getByText('静安公园', { exact: true })).toBeVisible();
  expect(await sandbox.calls(SUGGESTION)).toHaveLength(2);

  await tap(page, '上海市');
  // The sheet shows the chosen province and city above the list of cities.
  await expect(page.getByText('上海市', { exact: true })).toHaveCount(4);
  await page.getByText('上海市', { exact: true }).nth(1).tap();
  await tap(page, '北京市');
  await tap(page, '北京市');
  await tap(page, '确定');
  await field(page).fill('');
  await field(page).fill('公园');
  await expect(page.getByText('北海公园', { exact: true })).toBeVisible();

  await tap(page, '重新定位');
  await expect(page.getByText('上海市', { exact: true })).toBeVisible();
  await expect(page.getByText(/^11\.\dm$/)).toBeVisible();
  await tap(page, '人民广场');
  await expect(page.getByTestId('picked')).toHaveText('人民广场 人民大道185号 上海市');
  await expect(field(page)).toBeHidden();

  // It lies where the map writes its name.
  await expect(log(page)).toHaveText(/^121\.48/);
  const map = (await page.getByLabel('地图').boundingBox())!;
  expect(await findName(page, '人民广场')).toEqual({
    x: expect.closeTo(map.x + map.width / 2, 0),
    y: expect.closeTo(map.y + map.height / 2, 0),
  });
});

test('a region that was chosen while the phone is looked for stays', async ({ page, sandbox }) => {
  const naming = '/reverse_geocoding/v3/';
  await sandbox.answer(naming, { hold: true });
  await page.goto('/stages/?map');
  await tap(page, '选址');
  await tap(page, '定位中');
  await tap(page, '北京市');
  await tap(page, '北京市');
  await tap(page, '确定');
  await expect(page.getByText('确定', { exact: true })).toBeHidden();
  await sandbox.release(naming);
  await expect(page.getByText(/^上海市黄浦区/)).toBeVisible();
  await expect(page.getByText('北京市', { exact: true })).toBeVisible();
});

test('a failed search can be repeated, and a late answer replaces no newer one', async ({
  page,
  sandbox,
}) => {
  await page.goto('/stages/?map');
  await tap(page, '选址');
  await expect(page.getByText('上海博物馆', { exact: true })).toBeVisible();

  await sandbox.answer(SUGGESTION, { body: '{"status":302,"message":"天配额超限"}' });
  await field(page).fill('豫园');
  await sandbox.call(SUGGESTION, 2);
  await field(page).blur();
  await expect(page.getByText('豫园', { exact: true })).toBeVisible();
  await field(page).fill('水晶宫');
  await expect(page.getByText('暂无数据')).toBeVisible();

  await sandbox.answer(SUGGESTION, { hold: true });
  await field(page).fill('外滩');
  await sandbox.call(SUGGESTION, 5);
  await field(page).fill('东方明珠');
  await expect(page.getByText('东方明珠', { exact: true })).toBeVisible();
  await sandbox.release(SUGGESTION);
  await page.waitForTimeout(300);
  await expect(page.getByText('外滩', { exact: true })).toHaveCount(1);
});

test('without a map app the way is shown on a page', async ({ page, context }) => {
  await page.goto('/stages/?map');
  const opened = context.waitForEvent('page');
  await tap(page, '导航');
  const map = await opened;
  await expect(map.getByRole('heading')).toHaveText('外滩');
  expect(map.url()).toContain('/marker?location=31.2457,121.4966&title=');
});
