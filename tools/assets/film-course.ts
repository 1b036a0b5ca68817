// Creates the video of the sandbox's courses: a clock, so that the position is visible after seeking. Run
// `npx tsx tools/assets/film-course.ts`, and commit the video.
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { chromium } from '@playwright/test';

import { writeVideo } from '../../sandbox/world/videos/mp4';
import { findBrowser } from '../testing/browser';

const FILE = join(__dirname, '../../sandbox/world/videos/course.mp4');
/** The length of the longest course. */
const SECONDS = 12 * 60;
const SIZE = { width: 480, height: 272 };
const RATE = 2;
/** Frames between two key frames. Seeking decodes all frames since the last key frame. */
const KEY_EVERY = 30 * RATE;

const logo = readFileSync(join(__dirname, '../../public/logo.svg'), 'utf8');

/** Runs in the browser, since Node has no video encoder. */
async function shoot({ count, width, height, rate, keyEvery, mark }: Shot) {
  const canvas = new OffscreenCanvas(width, height);
  const brush = canvas.getContext('2d')!;
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(mark)}`;
  await image.decode();

  const frames: { isKey: boolean; bytes: number[] }[] = [];
  let config: number[] = [];
  const encoder = new VideoEncoder({
    error: (fault) => console.error(fault),
    output(chunk, more) {
      const bytes = new Uint8Array(chunk.byteLength);
      chunk.copyTo(bytes);
      frames.push({ isKey: chunk.type === 'key', bytes: [...bytes] });
      const told = more?.decoderConfig?.description;
      if (told) config = [...new Uint8Array(told as ArrayBuffer)];
    },
  });
  encoder.configure({
    ...{ codec: 'avc1.42e01e', width, height, framerate: rate },
    ...{ bitrate: 3_500, latencyMode: 'quality', avc: { format: 'avc' } },
  });

  const digits = (value: number) => String(Math.floor(value)).padStart(2, '0');
  for (let frame = 0; frame < count; frame += 1) {
    const seconds = frame / rate;
    const minute = (seconds % 60) / 60;
    brush.fillStyle = '#14241c';
    brush.fillRect(0, 0, width, height);
    brush.drawImage(image, 20, 18, 30, 30);
    brush.fillStyle = '#ffffff';
    brush.textAlign = 'center';
    brush.font = 'bold 90px monospace';
    brush.fillText(`${digits(seconds / 60)}:${digits(seconds % 60)}`, width / 2, 166);
    brush.fillStyle = '#33463c';
    brush.fillRect(90, 210, 300, 6);
    brush.fillStyle = '#07c160';
    brush.fillRect(90, 210, 300 * minute, 6);
    const picture = new VideoFrame(canvas, { timestamp: (1e6 * frame) / rate });
    encoder.encode(picture, { keyFrame: frame % keyEvery === 0 });
    picture.close();
    if (encoder.encodeQueueSize > 8) await new Promise((next) => setTimeout(next));
  }
  await encoder.flush();
  return { config, frames };
}

interface Shot {
  count: number;
  width: number;
  height: number;
  rate: number;
  keyEvery: number;
  mark: string;
}

async function film() {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage();
  // Browsers offer video encoders to secure pages only.
  await page.route('**/*', (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.goto('https://localhost/');
  // The compiled function calls `__name`, a helper of the compiler that the browser does not have.
  await page.evaluate('globalThis.__name = (named) => named');
  const shot = { ...SIZE, count: SECONDS * RATE, rate: RATE, keyEvery: KEY_EVERY, mark: logo };
  const { config, frames } = await page.evaluate(shoot, shot);
  await browser.close();
  writeFileSync(
    FILE,
    writeVideo({
      ...SIZE,
      rate: RATE,
      config: Buffer.from(config),
      frames: frames.map(({ isKey, bytes }) => ({ isKey, bytes: Buffer.from(bytes) })),
    }),
  );
}

void film();
