// The soft keyboard. A browser shows it only through the part of the window that is left to the page.
import type { Unsubscribe } from '../listeners';

/** Below this the bars of the browser have moved, not a keyboard. */
const LEAST_HEIGHT = 80;

const height = () => {
  const view = typeof visualViewport === 'undefined' ? null : visualViewport;
  if (!view || view.scale > 1) return 0;
  const covered = innerHeight - view.height - view.offsetTop;
  return covered >= LEAST_HEIGHT ? covered : 0;
};

export const keyboard = {
  dismiss() {
    if (typeof document === 'undefined') return;
    const focused = document.activeElement;
    if (focused instanceof HTMLElement && focused !== document.body) focused.blur();
  },
  /** Tells the height in px, 0 when the keyboard goes. */
  onHeight(listener: (height: number) => void): Unsubscribe {
    const view = typeof visualViewport === 'undefined' ? null : visualViewport;
    if (!view) return () => {};
    let last = 0;
    const tell = () => {
      const now = height();
      if (now === last) return;
      last = now;
      listener(now);
    };
    view.addEventListener('resize', tell);
    return () => view.removeEventListener('resize', tell);
  },
};
