// Creates the short video that the sandbox plays on the login screen. Run `npx tsx tools/assets/film-intro.ts`, which
// needs ffmpeg, and commit the video.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { chromium } from '@playwright/test';

import { findBrowser } from '../testing/browser';

const FILE = join(__dirname, '../../sandbox/world/videos/intro.mp4');
const WIDTH = 640;
const HEIGHT = 416;
const RATE = 25;
const SECONDS = 13;

const logo = readFileSync(join(__dirname, '../../public/logo.svg'), 'utf8');

/** A scene is visible between two times, in s. The movements inside start relative to the scene. */
const scene = (from: number, to: number, content: string) =>
  `<section style="--from: ${from}s; animation-delay: ${from}s, ${to}s">${content}</section>`;
const moving = (after: number, kind: string, content: string) =>
  `<div class="${kind}" style="animation-delay: calc(var(--from) + ${after}s)">${content}</div>`;

const film = `<!doctype html>
<meta charset="utf-8">
<style>
  body { margin: 0; height: 100vh; overflow: hidden; background: linear-gradient(135deg, #0fd071, #06934a);
    color: #fff; font: 22px sans-serif }
  section { position: absolute; inset: 0; display: grid; place-content: center; justify-items: center; gap: 16px;
    animation: come .5s both, go .4s forwards }
  h1 { margin: 0; font-size: 40px }
  p { margin: 0; opacity: .9 }
  .logo svg { width: 130px; filter: brightness(0) invert(1) }
  .rise, .grow { animation: rise .5s both }
  .grow { animation-name: grow }
  .ask, .say { width: max-content; padding: 14px 20px; border-radius: 18px; background: #fff; color: #1f2329 }
  .ask { margin-left: 150px; background: #a8f08a }
  .say { margin-right: 90px }
  .picture { width: 300px; height: 190px; border-radius: 18px; background: linear-gradient(#ffd9a8, #ff9d7e) }
  .row { display: flex; gap: 26px }
  .sign { width: 92px; height: 92px; display: grid; place-content: center; border-radius: 24px; background: #fff;
    font-size: 24px; font-weight: 700 }
  @keyframes come { from { opacity: 0 } }
  @keyframes go { to { opacity: 0 } }
  @keyframes rise { from { opacity: 0; transform: translateY(30px) } }
  @keyframes grow { from { opacity: 0; transform: scale(.6) } }
</style>
${scene(
  0,
  3.6,
  moving(0, 'grow logo', logo) +
    moving(0.5, 'rise', '<h1>你好，我是 Orbelle</h1>') +
    moving(0.9, 'rise', '<p>您的智能助手</p>'),
)}
${scene(
  4,
  6.6,
  moving(0, 'rise', '<div class="ask">周末带孩子去哪儿玩？</div>') +
    moving(0.7, 'rise', '<div class="say">自然博物馆新开了恐龙展</div>') +
    moving(1.2, 'rise', '<p>问什么，都有回答</p>'),
)}
${scene(
  7,
  9.4,
  moving(
    0,
    'grow',
    `<svg class="picture" viewBox="0 0 300 190"><circle cx="210" cy="62" r="26" fill="#fff1c4"/>
      <path fill="#4f9db8" d="M0 118h300v72H0z"/><path fill="#3b86a6" d="M0 150q38-12 75 0t75 0 75 0 75 0v40H0z"/>
      <path fill="#fff" d="m120 60 3 56h42zM114 74v42H86z"/><path fill="#a5523f" d="M78 122h92l-14 18H92z"/></svg>`,
  ) + moving(0.6, 'rise', '<p>说一句话，画一幅画</p>'),
)}
${scene(
  9.8,
  12.9,
  `<div class="row">${['聊天', '钱包', '商城', '课程']
    .map((name, index) =>
      moving(
        index * 0.15,
        'grow',
        `<div class="sign" style="color: ${['#07a955', '#ee9a17', '#e24a78', '#5568dd'][index]}">${name}</div>`,
      ),
    )
    .join('')}</div>` +
    moving(0.8, 'rise', '<h1>人工智能 无限可能</h1>') +
    moving(1.1, 'rise', '<p>一个账户，就够了</p>'),
)}`;

async function shoot() {
  const encoder = spawn(
    'ffmpeg',
    [
      ...['-loglevel', 'error', '-y', '-f', 'image2pipe', '-framerate', String(RATE), '-i', '-'],
      ...['-c:v', 'libx264', '-preset', 'veryslow', '-tune', 'animation', '-crf', '30'],
      ...['-pix_fmt', 'yuv420p', '-movflags', '+faststart', FILE],
    ],
    { stdio: ['pipe', 'inherit', 'inherit'] },
  );
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage({ viewport: { width: WIDTH, height: HEIGHT } });
  await page.setContent(film);
  for (let frame = 0; frame < SECONDS * RATE; frame += 1) {
    await page.evaluate(
      (time) => {
        for (const animation of document.getAnimations()) {
          animation.pause();
          animation.currentTime = time;
        }
      },
      (1000 * frame) / RATE,
    );
    encoder.stdin.write(await page.screenshot());
  }
  encoder.stdin.end();
  await once(encoder, 'close');
  await browser.close();
}

void shoot();
