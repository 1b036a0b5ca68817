import { type RefObject, useEffect, useState } from 'react';
import type { View } from 'react-native';

import { placeOf } from '../layout/placeOf';
import { windowSize } from '../layout/window';
import { focusedField } from './focusedField';
import { keyboard } from './keyboard';

/** Height of the part of a view that the soft keyboard covers; 0 if a field of the app has opened the keyboard. */
export function useCovered(view: RefObject<View | null>, isWatching: boolean) {
  const [covered, setCovered] = useState(0);
  useEffect(() => {
    if (!isWatching) return undefined;
    let latest = 0;
    return keyboard.onHeight(async (height) => {
      latest = height;
      if (!height || !view.current || focusedField()) {
        setCovered(0);
        return;
      }
      const { top, height: ownHeight } = await placeOf(view.current);
      if (height === latest)
        setCovered(Math.max(0, top + ownHeight + height - windowSize().height));
    });
  }, [view, isWatching]);
  return covered;
}
