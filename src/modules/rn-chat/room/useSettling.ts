// After new rows, FlashList corrects its position several times. These corrections must not count as the user's scrolling.
import { useEffect, useRef } from 'react';

/** In ms. */
const PAUSE = 100;
/** In ms. A list can still move this long after a touch. */
const TOUCH = 1000;

/** `onSettled` is called after the last correction, unless the user has touched the list. */
export function useSettling(onSettled: () => void) {
  const isSettling = useRef(false);
  const touchedAt = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const end = () => {
    isSettling.current = false;
    onSettled();
  };
  const start = () => {
    if (Date.now() - touchedAt.current < TOUCH) return;
    isSettling.current = true;
    clearTimeout(timer.current);
    // The second wait ends after all timers of FlashList, however late they are on a busy phone.
    timer.current = setTimeout(() => {
      timer.current = setTimeout(end, PAUSE);
    }, PAUSE);
  };
  const noteTouch = () => {
    touchedAt.current = Date.now();
    isSettling.current = false;
    clearTimeout(timer.current);
  };
  const touches = {
    onTouchStart: noteTouch,
    onTouchMoveCapture: noteTouch,
    // Only browsers know these events.
    onWheel: noteTouch,
    onKeyDown: noteTouch,
    onMouseDown: noteTouch,
  };
  return { isSettling, start, touches };
}
