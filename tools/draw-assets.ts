// Draws the app's mark from its icon: the page's logo, the phones' app icon and their splash picture.
// Run with `npm run assets` after the icon has changed; what it writes is committed.
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { chromium } from '@playwright/test';

import { FrameIcons } from '@/components/icon/sets/FrameIcons';

import { findBrowser } from './browser';

const root = join(__dirname, '..');
const { viewBox, path } = FrameIcons['icon-diy-logo']!;
const mark = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}">${path as string}</svg>`;

const PICTURES = [
  { file: 'src/assets/images/splash.png', size: 400, share: 1, background: 'transparent' },
  { file: 'src/assets/images/icon.png', size: 1024, share: 0.58, background: '#07c160' },
  {
    file: 'src/assets/images/icon-foreground.png',
    size: 1024,
    share: 0.42,
    background: 'transparent',
  },
];

async function draw() {
  writeFileSync(join(root, 'public/logo.svg'), `${mark}\n`);
  const browser = await chromium.launch({ executablePath: findBrowser() });
  for (const { file, size, share, background } of PICTURES) {
    const page = await browser.newPage({ viewport: { width: size, height: size } });
    const isWhite = share < 1;
    await page.setContent(
      `<style>body { margin: 0; height: 100vh; display: grid; place-content: center; background: ${background} }
       svg { width: ${size * share}px; ${isWhite ? 'filter: brightness(0) invert(1)' : ''} }</style>${mark}`,
    );
    await page.screenshot({ path: join(root, file), omitBackground: true });
    await page.close();
  }
  await browser.close();
}

void draw();
