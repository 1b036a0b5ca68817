const LONGEST_WAIT = 5000;

/** Settles when the page has nothing more urgent to do: what is drawn just now comes first. */
export const whenIdle = () =>
  new Promise<void>((resolve) => {
    if (typeof requestIdleCallback === 'function') {
      requestIdleCallback(() => resolve(), { timeout: LONGEST_WAIT });
    } else setTimeout(resolve, 0);
  });
