// How smoothly an answer of 2,000 letters streams into a chat of 5,000 rows while the processor is slowed four times.
// Needs the exported app in "dist".
import { execFileSync, spawn } from 'node:child_process';
import { once } from 'node:events';
import { resolve } from 'node:path';
import { createInterface } from 'node:readline';

import { chromium } from '@playwright/test';

const root = resolve(import.meta.dirname, '..');
const ROWS = 5000;
const LETTERS = 2000;
const SLOWNESS = 4;
/** Time in ms between two pieces of the answer. */
const PACE = 12;
/** A frame has 16.7 ms; one that takes half as long again has missed its turn. */
const LATE = 25;

const sentence = '把大的问题拆成小的步骤，每一步都看得见结果，事情就会慢慢变得简单。';
const paragraphs = `${sentence.repeat(3)}\n`;
const history = Array.from({ length: ROWS }, (_, index) => ({
  id: String(ROWS - index),
  role: index % 2 ? 'a' : 'b',
  type: 'txt',
  content: `${ROWS - index}：${sentence.repeat(1 + (index % 4))}`,
  human_name: index % 2 ? '我' : '小欧',
}));

const sandbox = spawn(
  process.execPath,
  ['node_modules/tsx/dist/cli.mjs', 'sandbox/main.ts', '--port', '0', '--test'],
  { cwd: root, stdio: ['ignore', 'pipe', 'inherit'] },
);
const [origin] = await once(createInterface(sandbox.stdout), 'line');
const order = (name, input) =>
  fetch(`${origin}/control/${name}`, { method: 'POST', body: JSON.stringify(input) });

const find = 'command -v chromium || command -v chromium-browser || command -v google-chrome';
const executablePath = execFileSync('sh', ['-c', find], { encoding: 'utf8' }).trim();
const browser = await chromium.launch({ executablePath });
try {
  await order('answer', {
    action: 'view_ai_list',
    data: [{ system_name: '小欧', user_name: '我', resultData: history }],
  });
  await order('trigger', {
    event: 'aiAnswer',
    input: {
      text: paragraphs.repeat(LETTERS / paragraphs.length + 1).slice(0, LETTERS),
      pace: PACE,
    },
  });

  const viewport = { width: 390, height: 844 };
  const page = await browser.newPage({ viewport, hasTouch: true, isMobile: true });
  await page.addInitScript(() => {
    const login = { session_id: 'a1f5c2d07e9b4c63', username: '100286', is_check: false };
    localStorage.setItem('login_token', JSON.stringify(login));
  });
  await page.goto(origin);
  await page.getByText(`${ROWS}：`).first().waitFor();

  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
  const busy = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    const of = (wanted) => metrics.find(({ name }) => name === wanted).value;
    return { time: of('Timestamp'), script: of('ScriptDuration'), task: of('TaskDuration') };
  };

  await page.getByLabel('输入问题').fill('怎么把事情做完？');
  await page.getByLabel('发送').tap();
  const stop = page.getByLabel('停止');
  await stop.waitFor();
  const before = await busy();
  const frames = await page.evaluate(
    () =>
      new Promise((done) => {
        const gaps = [];
        let last = performance.now();
        const look = (now) => {
          gaps.push(now - last);
          last = now;
          if (document.querySelector('[aria-label="停止"]')) requestAnimationFrame(look);
          else done(gaps.slice(1));
        };
        requestAnimationFrame(look);
      }),
  );
  const after = await busy();

  const late = frames.filter((gap) => gap > LATE).length;
  const share = (name) =>
    Math.round((100 * (after[name] - before[name])) / (after.time - before.time));
  console.log(
    `answer of ${LETTERS} letters in a chat of ${ROWS} rows, processor ${SLOWNESS} times slower: ` +
      `${late} of ${frames.length} frames late, the longest ${Math.round(Math.max(...frames))} ms`,
  );
  console.log(
    `main thread busy for ${share('task')} % of that time, with scripts for ${share('script')} %`,
  );
} finally {
  await browser.close();
  sandbox.kill();
}
