import { createContext, useContext, useEffect, useState } from 'react';

import type { ScreenNavigation } from './screen';

/** What tells whether a screen is in front. */
export type Sight = Pick<ScreenNavigation, 'isFocused' | 'addListener'>;

/** The navigation of the screen in which something stands. */
export const ScreenContext = createContext<Sight | null>(null);

/** Whether the screen is the one in front. Widgets need not know which one is theirs. */
export function useFocused(navigation?: Sight) {
  const own = useContext(ScreenContext);
  const screen = navigation ?? own;
  const [isFocused, setFocused] = useState(() => screen?.isFocused() ?? true);
  useEffect(() => {
    const endFocus = screen?.addListener('focus', () => setFocused(true));
    const endBlur = screen?.addListener('blur', () => setFocused(false));
    return () => {
      endFocus?.();
      endBlur?.();
    };
  }, [screen]);
  return isFocused;
}
