// The scroll position of a page, for parts that only need to know whether they are still visible.
import { useSyncExternalStore } from 'react';

import { createListeners } from '@/platform/listeners';

export class ScrollTop {
  private readonly changes = createListeners();
  private top = 0;

  readonly set = (top: number) => {
    this.top = top;
    this.changes.emit();
  };

  readonly subscribe = (listener: () => void) => this.changes.add(listener);
  readonly isPast = (height: number) => this.top >= height;
}

export const useScrolledPast = (scrollTop: ScrollTop, height: number) =>
  useSyncExternalStore(scrollTop.subscribe, () => scrollTop.isPast(height));
