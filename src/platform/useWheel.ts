// The mouse wheel over a view: how far it was turned, and where in the window.
import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

export type WheelListener = (turned: number, x: number, y: number) => void;

export function useWheel(view: RefObject<View | null>, listener: WheelListener) {
  const latest = useRef(listener);
  latest.current = listener;
  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    const take = (event: WheelEvent) => {
      event.preventDefault();
      latest.current(event.deltaY, event.clientX, event.clientY);
    };
    element.addEventListener('wheel', take, { passive: false });
    return () => element.removeEventListener('wheel', take);
  }, [view]);
}
