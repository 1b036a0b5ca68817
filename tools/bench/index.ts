// npm run bench: measurements, not tests. They need the exported app (npm run build).
import { chromium } from '@playwright/test';

import { findBrowser } from '../testing/browser';

import { measureAnswerStream } from './answerStream';
import { measureChatRoom } from './chatRoom';
import { measureFirstLoad } from './firstLoad';
import { measureLongLists } from './longLists';

async function run() {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  await measureFirstLoad(browser);
  await measureAnswerStream(browser);
  await measureChatRoom(browser);
  await measureLongLists(browser);
  await browser.close();
}

void run();
