// Disables views for the keyboard: the keys Tab and Enter must not reach a view that can't be touched.
import type { View } from 'react-native';

import type { Unsubscribe } from '../listeners';

function shut(elements: HTMLElement[]): Unsubscribe {
  const { activeElement } = document;
  for (const element of elements) {
    // `inert` removes the focus as well, but too late for a key that is pressed at once.
    if (element.contains(activeElement)) (activeElement as HTMLElement).blur();
    element.inert = true;
  }
  return () => {
    for (const element of elements) element.inert = false;
  };
}

/** Disables a view during its closing animation. */
export const shutOut = (view: View | null) => shut(view ? [view as unknown as HTMLElement] : []);

/** Disables everything below a view. */
export function shutOutBelow(view: View | null) {
  const below: HTMLElement[] = [];
  for (let at = view as unknown as Element | null; at; at = at.parentElement) {
    for (let other = at.previousElementSibling; other; other = other.previousElementSibling) {
      if (other instanceof HTMLElement && !other.inert) below.push(other);
    }
  }
  return shut(below);
}
