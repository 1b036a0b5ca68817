import type { View } from 'react-native';

import type { Unsubscribe } from '../listeners';

/** Takes all that a view covers out of the keyboard's reach: the Tab key walks through the view, as fingers do. */
export function shutOutBelow(view: View | null): Unsubscribe {
  const below: HTMLElement[] = [];
  for (let at = view as unknown as Element | null; at; at = at.parentElement) {
    for (let other = at.previousElementSibling; other; other = other.previousElementSibling) {
      if (other instanceof HTMLElement && !other.inert) below.push(other);
    }
  }
  for (const element of below) element.inert = true;
  return () => {
    for (const element of below) element.inert = false;
  };
}
