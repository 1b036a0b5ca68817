// The opening and closing animation of a view above the screens.
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { isNativeDriver } from '../layout/animation';
import { DOUBLE_TAP, hideEntry, type OverlayEntry } from './layers';

const APPEAR = 240;
const DISAPPEAR = 180;

/** `presence` runs from 0 to 1 while the view opens, and back while it closes. */
export function usePresence({ key, settings, isClosing }: OverlayEntry) {
  const isAnimated = settings.animated !== false;
  const presence = useRef(new Animated.Value(isAnimated ? 0 : 1)).current;
  const [isReady, setReady] = useState(false);
  const onShown = useRef(settings.onShown);
  useEffect(() => {
    let readyTimer: ReturnType<typeof setTimeout> | undefined;
    const finishOpening = (openingTime: number) => {
      readyTimer = setTimeout(() => setReady(true), DOUBLE_TAP - openingTime);
      onShown.current?.();
    };
    if (!isAnimated && !isClosing) {
      finishOpening(0);
      return () => clearTimeout(readyTimer);
    }
    const animation = Animated.timing(presence, {
      toValue: isClosing ? 0 : 1,
      duration: isClosing ? DISAPPEAR : APPEAR,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: isNativeDriver,
    });
    animation.start(({ finished }) => {
      if (!finished) return;
      if (isClosing) hideEntry(key, DISAPPEAR);
      else finishOpening(APPEAR);
    });
    return () => {
      animation.stop();
      clearTimeout(readyTimer);
    };
  }, [isClosing, isAnimated, key, presence]);
  return { presence, isReady };
}
