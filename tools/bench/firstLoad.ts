// Measures the size of the first load and the time to the first screen, compared with a minimal app.
import { execFileSync } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';

import { type Browser, devices } from '@playwright/test';

import { App } from '../../e2e/app';
import { startSandbox } from '../../sandbox/server/server';
import { exportedApp } from '../../sandbox/server/web';
import type { AccountName } from '../../sandbox/world/users';

import { median } from './frames';

const root = join(__dirname, '../..');
const ROUNDS = 15;
/** Simulates an average phone. */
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

declare global {
  /** Time in ms from the request of the page to the first screen. */
  var shownAt: number | undefined;
}

/**
 * Stores the time of the first screen: when the splash screen disappears. The minimal app has no splash screen, so
 * there the first text counts.
 */
function watchFirstScreen() {
  new MutationObserver(() => {
    const splash = document.getElementById('splash');
    const isShown = splash ? splash.hidden : document.body?.innerText.includes('首页');
    if (isShown) globalThis.shownAt ??= performance.now();
  }).observe(document, { subtree: true, childList: true, attributes: true });
}

async function timeOf(browser: Browser, origin: string, { path = '/', user, line }: Start) {
  const context = await browser.newContext({
    ...devices['Pixel 7'],
    locale: 'zh-CN',
    baseURL: origin,
  });
  const page = await context.newPage();
  await page.addInitScript(watchFirstScreen);
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  if (line) await client.send('Network.emulateNetworkConditions', line);
  if (path === '/') await new App(page).open({ user });
  else await page.goto(path, { waitUntil: 'commit' });
  const shownAt = await page.waitForFunction(() => globalThis.shownAt);
  const time = Math.round((await shownAt.jsonValue())!);
  await context.close();
  return time;
}

interface Start {
  path?: string;
  user?: AccountName;
  line?: typeof SLOW_LINE;
}

/** 200 KB/s. */
const SLOW_LINE = {
  offline: false,
  latency: 150,
  downloadThroughput: 200_000,
  uploadThroughput: 200_000,
};

const bare = { path: '/bare/index.html' };
const user = '林晓雨';
const STARTS: Record<string, { app: Start; bare: Start }> = {
  'of a guest': { app: {}, bare },
  'of a user': { app: { user }, bare },
  'of a guest on a slow line': { app: { line: SLOW_LINE }, bare: { ...bare, line: SLOW_LINE } },
  'of a user on a slow line': {
    app: { user, line: SLOW_LINE },
    bare: { ...bare, line: SLOW_LINE },
  },
};

export async function measureFirstLoad(browser: Browser) {
  buildBareApp();
  const kilobytes = (page: string) => Math.round(bytesOf(page) / 1000);
  compare('first load, gzipped', 'KB', kilobytes('index.html'), kilobytes('bare/index.html'), 1.25);

  const server = await startSandbox({ web: exportedApp('dist') });
  for (const [name, starts] of Object.entries(STARTS)) {
    const times: { app: number[]; bare: number[] } = { app: [], bare: [] };
    for (let round = 0; round < ROUNDS; round += 1) {
      times.app.push(await timeOf(browser, server.origin, starts.app));
      times.bare.push(await timeOf(browser, server.origin, starts.bare));
    }
    compare(`first screen ${name}`, 'ms', median(times.app), median(times.bare), 1.2);
  }
  await server.close();
}

function compare(name: string, unit: string, app: number, bareApp: number, aim: number) {
  const ratio = (app / bareApp).toFixed(2);
  console.log(`${name}: ${app} ${unit}, bare app ${bareApp} ${unit}: ${ratio} times (aim ${aim})`);
}
