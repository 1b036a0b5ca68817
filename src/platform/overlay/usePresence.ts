// How a view above the screens comes and goes.
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { isNativeDriver } from '../layout/animation';
import { DOUBLE_TAP, leaveHold, type OverlayEntry } from './layers';

const APPEAR = 240;
const DISAPPEAR = 180;

/** The presence runs from 0 to 1 as the view appears and back as it disappears. */
export function usePresence({ key, settings, isClosing }: OverlayEntry) {
  const isAnimated = settings.animated !== false;
  const presence = useRef(new Animated.Value(isAnimated ? 0 : 1)).current;
  const [isReady, setReady] = useState(false);
  const onShown = useRef(settings.onShown);
  useEffect(() => {
    let settling: ReturnType<typeof setTimeout> | undefined;
    const stand = (risingTime: number) => {
      settling = setTimeout(() => setReady(true), DOUBLE_TAP - risingTime);
      onShown.current?.();
    };
    if (!isAnimated && !isClosing) {
      stand(0);
      return () => clearTimeout(settling);
    }
    const animation = Animated.timing(presence, {
      toValue: isClosing ? 0 : 1,
      duration: isClosing ? DISAPPEAR : APPEAR,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: isNativeDriver,
    });
    animation.start(({ finished }) => {
      if (!finished) return;
      if (isClosing) leaveHold(key, DISAPPEAR);
      else stand(APPEAR);
    });
    return () => {
      animation.stop();
      clearTimeout(settling);
    };
  }, [isClosing, isAnimated, key, presence]);
  return { presence, isReady };
}
