// Keeps the keyboard's Tab and Enter from what fingers can't reach either.
import type { View } from 'react-native';

import type { Unsubscribe } from '../listeners';

function shut(elements: HTMLElement[]): Unsubscribe {
  const { activeElement } = document;
  for (const element of elements) {
    // The browser takes the focus away as well, but a key that is pressed at once would still come through.
    if (element.contains(activeElement)) (activeElement as HTMLElement).blur();
    element.inert = true;
  }
  return () => {
    for (const element of elements) element.inert = false;
  };
}

/** Shuts out a view that is on its way out. Fingers go through it, too. */
export const shutOut = (view: View | null) => shut(view ? [view as unknown as HTMLElement] : []);

/** Shuts out all that a view covers. */
export function shutOutBelow(view: View | null) {
  const below: HTMLElement[] = [];
  for (let at = view as unknown as Element | null; at; at = at.parentElement) {
    for (let other = at.previousElementSibling; other; other = other.previousElementSibling) {
      if (other instanceof HTMLElement && !other.inert) below.push(other);
    }
  }
  return shut(below);
}
