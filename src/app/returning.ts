// "The user is here again": from another screen, or from another app, where something may have been paid or changed.
import { useContext, useEffect, useEffectEvent } from 'react';

import type { Unsubscribe } from '@/platform/listeners';
import { appState } from '@/platform/system/appState';

import { type Sight, ScreenContext } from './useFocused';

export function watchReturn(screen: Sight, onReturn: () => unknown): Unsubscribe {
  // A new screen hears of its first focus as well.
  let isLeft = false;
  let lastState = appState.current();
  const subscriptions = [
    screen.addListener('blur', () => {
      isLeft = true;
    }),
    screen.addListener('focus', () => {
      if (isLeft) onReturn();
      isLeft = false;
    }),
    appState.onChange((state) => {
      const isBack = lastState !== 'active' && state === 'active';
      lastState = state;
      if (isBack && screen.isFocused()) onReturn();
    }),
  ];
  return () => subscriptions.forEach((unsubscribe) => unsubscribe());
}

/** For widgets, which need not know the screen that they stand in. Screens have `onReturn`. */
export function useReturn(onReturn: () => unknown) {
  const screen = useContext(ScreenContext);
  const tell = useEffectEvent(onReturn);
  useEffect(() => (screen ? watchReturn(screen, () => tell()) : undefined), [screen]);
}
