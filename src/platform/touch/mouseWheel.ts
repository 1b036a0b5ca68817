// The mouse wheel over a view: how far it was turned, and where in the window.
import type { View } from 'react-native';

import type { Unsubscribe } from '../listeners';

export type WheelListener = (turned: number, x: number, y: number) => void;

export function listenToWheel(view: View | null, listener: WheelListener): Unsubscribe {
  const element = view as unknown as HTMLElement;
  const take = (event: WheelEvent) => {
    event.preventDefault();
    listener(event.deltaY, event.clientX, event.clientY);
  };
  element.addEventListener('wheel', take, { passive: false });
  return () => element.removeEventListener('wheel', take);
}
