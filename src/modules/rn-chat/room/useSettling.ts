// After new rows, FlashList corrects its position several times. These corrections must not count as the user's scrolling.
import { useEffect, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';

/** In ms. */
const PAUSE = 100;
/** In ms. A list can still move this long after the user has let it go. */
const MOMENTUM = 1000;
/** In ms. After this time, a long press has opened its menu. */
const PRESS = 500;
/** In px. A finger that moves less does not scroll. */
const SLOP = 10;

const heightOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.touches[0]?.pageY ?? 0;

/** `onSettled` is called after the last correction, unless the user has scrolled. */
export function useSettling(onSettled: () => void) {
  const isSettling = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** When and where a finger has touched the list. */
  const touch = useRef({ time: 0, y: 0 });
  const isDragged = useRef(false);
  const scrolledAt = useRef(0);
  useEffect(() => () => clearTimeout(timer.current), []);

  const end = () => {
    // In a browser, a scroll would end a long press.
    const rest = touch.current.time + PRESS - Date.now();
    if (rest > 0) {
      timer.current = setTimeout(end, rest);
      return;
    }
    isSettling.current = false;
    onSettled();
  };
  const start = () => {
    if (isDragged.current || Date.now() - scrolledAt.current < MOMENTUM) return;
    isSettling.current = true;
    clearTimeout(timer.current);
    // The second wait ends after all timers of FlashList, however late they are on a busy phone.
    timer.current = setTimeout(() => {
      timer.current = setTimeout(end, PAUSE);
    }, PAUSE);
  };
  const noteScroll = () => {
    scrolledAt.current = Date.now();
    isSettling.current = false;
    clearTimeout(timer.current);
  };

  const touches = {
    onTouchStart(event: GestureResponderEvent) {
      touch.current = { time: Date.now(), y: heightOf(event) };
    },
    onTouchMoveCapture(event: GestureResponderEvent) {
      if (Math.abs(heightOf(event) - touch.current.y) > SLOP) noteScroll();
    },
    // Only browsers know these events.
    onWheel: noteScroll,
    onKeyDown: noteScroll,
  };
  /** Only phones report drags. They send no more touches once the list moves. */
  const drags = {
    onScrollBeginDrag() {
      isDragged.current = true;
      noteScroll();
    },
    onScrollEndDrag() {
      isDragged.current = false;
      noteScroll();
    },
  };
  return { isSettling, start, touches, drags };
}
