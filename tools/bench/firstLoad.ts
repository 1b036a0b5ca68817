// How heavy the first load is and how soon the first screen shows, beside a bare app with the same navigation.
import { execFileSync } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

import { type Browser, devices } from '@playwright/test';

import { startSandbox } from '../../sandbox/server/server';
import { exportedApp } from '../../sandbox/server/web';

const root = join(__dirname, '../..');
const ROUNDS = 9;
/** A middling phone. */
const SLOWDOWN = 4;

function buildBareApp() {
  const folder = join(root, 'dist/bare');
  mkdirSync(folder, { recursive: true });
  execFileSync(
    process.execPath,
    [
      ...['node_modules/expo/bin/cli', 'export:embed', '--entry-file', 'tools/bench/bare.tsx'],
      ...['--platform', 'web', '--dev', 'false', '--bundle-output', 'dist/bare/index.js'],
      ...['--assets-dest', 'dist/bare'],
    ],
    { cwd: root, stdio: 'ignore', env: { ...process.env, EXPO_OFFLINE: '1' } },
  );
  const page = readFileSync(join(root, 'dist/stages/index.html'), 'utf8')
    .replace(/<div id="splash">.*?<\/div>/s, '')
    .replace('/stages/index.js', '/bare/index.js');
  writeFileSync(join(folder, 'index.html'), page);
}

function bytesOf(page: string) {
  const html = readFileSync(join(root, 'dist', page), 'utf8');
  const scripts = [...html.matchAll(/<script src="([^"]+)"/g)].map(([, file]) => file!);
  return scripts
    .map((file) => gzipSync(readFileSync(join(root, 'dist', file))).length)
    .reduce((sum, bytes) => sum + bytes, 0);
}

async function timeOf(browser: Browser, address: string) {
  const context = await browser.newContext({ ...devices['Pixel 7'], locale: 'zh-CN' });
  const page = await context.newPage();
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await page.goto(address, { waitUntil: 'commit' });
  const start = Date.now();
  await page.getByText('首页').first().waitFor();
  const time = Date.now() - start;
  await context.close();
  return time;
}

export async function measureFirstLoad(browser: Browser) {
  buildBareApp();
  const server = await startSandbox({ web: exportedApp('dist') });
  const times: { app: number[]; bare: number[] } = { app: [], bare: [] };
  for (let round = 0; round < ROUNDS; round += 1) {
    times.app.push(await timeOf(browser, `${server.origin}/`));
    times.bare.push(await timeOf(browser, `${server.origin}/bare/index.html`));
  }
  await server.close();

  const row = (name: string, app: number, bare: number, unit: string, aim: number) =>
    console.log(
      `${name}: ${app} ${unit}, bare app ${bare} ${unit}: ${(app / bare).toFixed(2)} times (aim ${aim})`,
    );
  const kilobytes = (page: string) => Math.round(bytesOf(page) / 1000);
  row('first load, gzipped', kilobytes('index.html'), kilobytes('bare/index.html'), 'KB', 1.25);
  // Whatever else the machine does can only add to a time, so the quickest rounds are compared.
  const [app, bare] = [Math.min(...times.app), Math.min(...times.bare)];
  row(`first screen, slowed four times, best of ${ROUNDS}`, app, bare, 'ms', 1.2);
}
