import { createContext, useContext, useEffect, useState } from 'react';

import type { ScreenNavigation } from './screen';

/** Reports whether a screen is focused. */
export type FocusSource = Pick<ScreenNavigation, 'isFocused' | 'addListener'>;

/** The navigation of the screen that contains a widget. */
export const ScreenContext = createContext<FocusSource | null>(null);

/** Returns whether a screen is focused. Default: the screen that contains the widget. */
export function useFocused(navigation?: FocusSource) {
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
