// The soft keyboard. A browser does not report its height, only the height of the window that remains visible.
import { debounceFn } from '@/utils/timing';

import type { Unsubscribe } from '../listeners';

/** In px: smaller changes are caused by the browser's bars, not by a keyboard. */
const LEAST_HEIGHT = 80;
/** In ms: longer than the animations by which the pages make room for the keyboard. */
const REST = 300;

const height = (view: VisualViewport) => {
  const covered = innerHeight - view.height;
  return view.scale <= 1 && covered >= LEAST_HEIGHT ? covered : 0;
};

function moveBack() {
  // Safari obeys the first call, Chrome the second.
  scrollTo(0, 0);
  document.documentElement.scrollIntoView();
}

const isFieldAbove = (bottom: number) =>
  (document.activeElement ?? document.body).getBoundingClientRect().bottom <= bottom;

export const keyboard = {
  dismiss() {
    if (typeof document === 'undefined') return;
    const focused = document.activeElement;
    if (focused instanceof HTMLElement && focused !== document.body) focused.blur();
  },
  /**
   * Reports the height in px, and 0 when the keyboard is hidden. Browsers move the whole page up to show a field below
   * the keyboard, although most pages make room themselves: such a page is moved back. For any other page the height is 0,
   * since the browser has already made room.
   */
  onHeight(listener: (height: number) => void): Unsubscribe {
    const view = typeof visualViewport === 'undefined' ? null : visualViewport;
    if (!view) return () => {};
    let last = 0;
    const report = (now: number) => {
      if (now === last) return;
      last = now;
      listener(now);
    };
    /** A browser may refuse, so each move is tried only once. */
    let isMovingBack = false;
    const settle = () => {
      const now = height(view);
      const isMoved = now > 0 && view.pageTop > 0;
      isMovingBack = isMoved && !isMovingBack && isFieldAbove(view.height);
      if (!isMovingBack) {
        report(isMoved ? 0 : now);
        return;
      }
      moveBack();
      settleLater();
    };
    const settleLater = debounceFn(settle, { wait: REST });
    const resize = () => {
      report(height(view));
      settleLater();
    };
    view.addEventListener('resize', resize);
    view.addEventListener('scroll', settleLater);
    return () => {
      view.removeEventListener('resize', resize);
      view.removeEventListener('scroll', settleLater);
      settleLater.cancel();
    };
  },
};
