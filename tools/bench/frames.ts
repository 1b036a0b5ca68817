import type { Page } from '@playwright/test';

/** A frame has 16.7 ms; one that takes half as long again has missed its turn. */
export const LATE = 25;

export const median = (values: number[]) =>
  values.sort((one, other) => one - other)[values.length >> 1]!;

/** Of 100. */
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
