// "The user is here again": from another screen, or from another app, where something may have been paid or changed.
import { useContext, useEffect, useEffectEvent } from 'react';

import { createListeners, type Unsubscribe } from '@/platform/listeners';
import { appState } from '@/platform/system/appState';

import { type Sight, ScreenContext } from './useFocused';

/** In ms: what was done in the other app reaches the server a moment after the user is back. */
const NEWS_DELAY = 2000;

const news = createListeners();

/** The page in front loads anew what it shows, and what it could not load. */
export const tellNews = news.emit;

/** The user goes elsewhere to pay: the page that is in front on the return looks twice. */
export function expectNews() {
  let isAway = false;
  const unsubscribe = appState.onChange((state) => {
    isAway ||= state === 'background';
    if (!isAway || state !== 'active') return;
    unsubscribe();
    setTimeout(tellNews, NEWS_DELAY);
  });
}

export function watchReturn(screen: Sight, onReturn: () => unknown): Unsubscribe {
  // A new screen hears of its first focus as well.
  let isLeft = false;
  const subscriptions = [
    screen.addListener('blur', () => {
      isLeft = true;
    }),
    screen.addListener('focus', () => {
      if (isLeft) onReturn();
      isLeft = false;
    }),
    appState.onChange((_state, isBack) => {
      if (isBack && screen.isFocused()) onReturn();
    }),
    news.add(() => {
      if (screen.isFocused()) onReturn();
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
