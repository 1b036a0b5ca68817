import type { Page } from '@playwright/test';

import type { App } from './app';
import { expect, test } from './fixtures';

const SUGGESTION = '/place/v2/suggestion';
/** The People's Square in the coordinates of phones. */
const SQUARE = { latitude: 31.23232924, longitude: 121.46916226 };

const FIELD = '请输入地址';
const mapBox = async (app: App) => (await app.page.getByLabel('地图').boundingBox())!;

/** Chooses the province and then its city. */
async function pickCapital(app: App) {
  await app.text('北京市').last().tap();
  await app.text('北京市').last().tap();
  await app.tap('确定');
}

/** The requested tiles, without their layer. */
function watchTiles(page: Page) {
  const tiles: string[] = [];
  page.on('request', (request) => {
    const tile = /\/tiles\/ground\/(.*)\.svg$/.exec(request.url())?.[1];
    if (tile) tiles.push(tile);
  });
  return tiles;
}

/** The position of a name's dot in the window, read from the tiles. */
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

test('the map follows fingers and the wheel, and loads the visible tiles', async ({
  app,
  page,
}) => {
  const tiles = watchTiles(page);
  await app.open({ stage: 'map' });
  await app.drag({ x: 200, y: 400 }, { x: -100, y: -100 });
  await expect(app.log).toHaveText('121.4975 31.2449 18.0');
  expect(tiles).toContain('18/219535/107103');

  tiles.length = 0;
  await app.tap('远看');
  await expect(app.log).toHaveText(/ 13\.0$/);
  expect(tiles).toContain('13/6860/3346');
  // Tiles of zoom levels that are only passed are not loaded.
  expect(tiles.filter((tile) => !/^1[13]\//.test(tile))).toEqual([]);

  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -600);
  await expect(app.log).not.toHaveText(/ 13\.0$/);
  await app.tap('北京');
  await expect(app.log).toHaveText(/^116\.4040 39\.9150/);

  await app.tap('拍照');
  const photo = page.getByTestId('photo').locator('img');
  await expect(photo).toHaveJSProperty('naturalWidth', 390);
});

test('touches hit the right place where the app is a column of the window', async ({
  app,
  page,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await app.open({ stage: 'map' });
  await page.setViewportSize({ width: 900, height: 800 });
  const map = await mapBox(app);
  await page.touchscreen.tap(map.x + map.width / 2 + 100, map.y + map.height / 2);
  await expect(app.log).toHaveText('121.4975 31.2457 18.0');
});

test('a tile that failed is loaded again when it is visible again', async ({
  app,
  page,
  sandbox,
}) => {
  const answers: string[] = [];
  page.on('response', (response) => answers.push(`${response.status()} ${response.url()}`));
  await sandbox.answer('/tiles/', { status: 503 });
  await app.open({ stage: 'map' });
  await expect.poll(() => answers.some((answer) => answer.startsWith('503'))).toBe(true);
  const [, failed] = answers.find((answer) => answer.startsWith('503'))!.split(' ');
  await app.tap('北京');
  await expect(app.log).toHaveText(/^116/);
  expect(answers).not.toContain(`200 ${failed}`);
  await app.tap('外滩');
  await expect.poll(() => answers).toContain(`200 ${failed}`);
});

test('a search finds places in the chosen region', async ({ app, context, sandbox }) => {
  await context.setGeolocation(SQUARE);
  await app.open({ stage: 'map' });
  await app.tap('选址');
  // The phone is on the square: its name is the first place.
  await expect(app.text('人民广场')).toBeVisible();
  await expect(app.text(/^11\.\dm$/)).toBeVisible();
  expect((await sandbox.calls(SUGGESTION))[0]?.fields).toMatchObject({
    query: '人民大道',
    region: '上海市',
    location: expect.stringMatching(/^31\.230\d*,121\.473/),
  });

  await app.field(FIELD).pressSequentially('公园', { delay: 100 });
  await expect(app.text('静安公园')).toBeVisible();
  expect(await sandbox.calls(SUGGESTION)).toHaveLength(2);

  await app.tap('上海市');
  // The sheet shows the chosen province and city above the list of cities.
  await expect(app.text('上海市')).toHaveCount(4);
  await app.text('上海市').nth(1).tap();
  await pickCapital(app);
  await app.field(FIELD).fill('');
  await app.field(FIELD).fill('公园');
  await expect(app.text('北海公园')).toBeVisible();

  await app.tap('重新定位');
  await expect(app.text('上海市')).toBeVisible();
  await expect(app.text(/^11\.\dm$/)).toBeVisible();
  await app.tap('人民广场');
  await expect(app.page.getByTestId('picked')).toHaveText('人民广场 人民大道185号 上海市');
  await expect(app.field(FIELD)).toBeHidden();

  // The chosen place has the coordinates of its name on the map.
  await expect(app.log).toHaveText(/^121\.48/);
  const map = await mapBox(app);
  expect(await findName(app.page, '人民广场')).toEqual({
    x: expect.closeTo(map.x + map.width / 2, 0),
    y: expect.closeTo(map.y + map.height / 2, 0),
  });
});

test('a region chosen while the position is loading stays chosen', async ({ app, sandbox }) => {
  const naming = '/reverse_geocoding/v3/';
  await sandbox.answer(naming, { hold: true });
  await app.open({ stage: 'map' });
  await app.tap('选址');
  await app.tap('定位中');
  await pickCapital(app);
  await expect(app.text('确定')).toBeHidden();
  await sandbox.release(naming);
  await expect(app.text(/^上海市黄浦区/)).toBeVisible();
  await expect(app.text('北京市')).toBeVisible();
});

test('a failed search can be repeated, and a late answer does not replace a newer one', async ({
  app,
  sandbox,
}) => {
  await app.open({ stage: 'map' });
  await app.tap('选址');
  await expect(app.text('上海博物馆')).toBeVisible();

  await sandbox.answer(SUGGESTION, { body: '{"status":302,"message":"天配额超限"}' });
  await app.field(FIELD).fill('豫园');
  await sandbox.call(SUGGESTION, 2);
  await app.field(FIELD).blur();
  await expect(app.text('豫园')).toBeVisible();
  await app.field(FIELD).fill('水晶宫');
  await expect(app.text('暂无数据')).toBeVisible();

  await sandbox.answer(SUGGESTION, { hold: true });
  await app.field(FIELD).fill('外滩');
  await sandbox.call(SUGGESTION, 5);
  await app.field(FIELD).fill('东方明珠');
  await expect(app.text('东方明珠')).toBeVisible();
  const late = app.page.waitForResponse((answer) => answer.url().includes(encodeURI('外滩')));
  await sandbox.release(SUGGESTION);
  await late;
  // Enough time to show the late answer by mistake.
  await app.page.waitForTimeout(100);
  await expect(app.text('外滩')).toHaveCount(1);
});

test('without a map app the route opens on a web page', async ({ app, context }) => {
  await app.open({ stage: 'map' });
  const opened = context.waitForEvent('page');
  await app.tap('导航');
  const map = await opened;
  await expect(map.getByRole('heading')).toHaveText('外滩');
  expect(map.url()).toContain('/marker?location=31.2457,121.4966&title=');
});
