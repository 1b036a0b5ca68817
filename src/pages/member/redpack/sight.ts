// What of a page can be seen. Its moving parts rest while they are out of sight.
import { useSyncExternalStore } from 'react';

import { createListeners } from '@/platform/listeners';

export class Sight {
  private readonly listeners = createListeners();
  private isCovered = false;
  private top = 0;

  /** Another screen lies over the page, or no longer does. */
  cover(isCovered: boolean) {
    this.isCovered = isCovered;
    this.listeners.emit();
  }

  /** The page was scrolled so far. */
  scroll(top: number) {
    this.top = top;
    this.listeners.emit();
  }

  readonly subscribe = (listener: () => void) => this.listeners.add(listener);
  readonly shows = (bottom: number) => !this.isCovered && this.top < bottom;
  readonly isPast = (top: number) => this.top >= top;
}

/** Whether something that ends so far down the page is in sight. */
export const useSight = (sight: Sight, bottom: number) =>
  useSyncExternalStore(sight.subscribe, () => sight.shows(bottom));

/** Whether the page was scrolled so far. */
export const useScrolledPast = (sight: Sight, top: number) =>
  useSyncExternalStore(sight.subscribe, () => sight.isPast(top));
