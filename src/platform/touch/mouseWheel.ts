// Reports how far the mouse wheel was turned over a view, and the pointer's distance from the view's middle.
import type { View } from 'react-native';

import type { Unsubscribe } from '../listeners';

export type WheelListener = (turned: number, dx: number, dy: number) => void;

export function listenToWheel(view: View | null, listener: WheelListener): Unsubscribe {
  const element = view as unknown as HTMLElement;
  const take = (event: WheelEvent) => {
    event.preventDefault();
    const { left, top, width, height } = element.getBoundingClientRect();
    listener(event.deltaY, event.clientX - left - width / 2, event.clientY - top - height / 2);
  };
  element.addEventListener('wheel', take, { passive: false });
  return () => element.removeEventListener('wheel', take);
}
