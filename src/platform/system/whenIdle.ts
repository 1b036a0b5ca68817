const LONGEST_WAIT = 5000;

/** Resolves when the browser is idle, so that the current rendering is finished first. */
export const whenIdle = () =>
  new Promise<void>((resolve) => {
    if (typeof requestIdleCallback === 'function') {
      requestIdleCallback(() => resolve(), { timeout: LONGEST_WAIT });
    } else setTimeout(resolve, 0);
  });
