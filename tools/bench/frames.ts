import type { Page } from '@playwright/test';

/** In ms. A frame should take 16.7 ms, and counts as late after 1.5 times as long. */
export const LATE = 25;

export const median = (values: number[]) =>
  values.sort((one, other) => one - other)[values.length >> 1]!;

/** Returns the percentage of late frames. */
export const lateFrames = (page: Page, seconds: number) =>
  page.evaluate(
    async ([duration, late]) => {
      let [count, missed] = [0, 0];
      let last = performance.now();
      const end = last + duration! * 1000;
      while (last < end) {
        const now = await new Promise(requestAnimationFrame);
        count += 1;
        if (now - last > late!) missed += 1;
        last = now;
      }
      return (100 * missed) / count;
    },
    [seconds, LATE],
  );
