import type { Adjustable } from './adjustableTypes';

const WAYS: Record<string, 1 | -1 | undefined> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
};

/** Props for a control that the user drags, so that the arrow keys and screen readers, which send these keys, move it. */
export const adjustable = ({ min, max, now, text, onStep }: Adjustable): object => ({
  role: 'slider',
  tabIndex: 0,
  'aria-valuemin': min,
  'aria-valuemax': max,
  'aria-valuenow': now,
  'aria-valuetext': text,
  onKeyDown(event: KeyboardEvent) {
    const way = WAYS[event.key];
    if (!way) return;
    // Otherwise the page scrolls.
    event.preventDefault();
    onStep(way);
  },
});
