import { useEffect, useState } from 'react';

import type { ScreenNavigation } from '@/app/screen';

/** Whether the screen is the one in front. */
export function useFocused(navigation: ScreenNavigation) {
  const [isFocused, setFocused] = useState(() => navigation.isFocused());
  useEffect(() => {
    const endFocus = navigation.addListener('focus', () => setFocused(true));
    const endBlur = navigation.addListener('blur', () => setFocused(false));
    return () => {
      endFocus();
      endBlur();
    };
  }, [navigation]);
  return isFocused;
}
