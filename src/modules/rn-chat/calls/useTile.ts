// A tile that the user can drag. After the drag it moves to the position that `settle` returns.
import { useEffect, useRef, useState } from 'react';
import { Animated, PanResponder } from 'react-native';

import { pressByKey } from '@/platform/keyboard/pressByKey';
import { isNativeDriver } from '@/platform/layout/animation';
import { useWindowSize } from '@/platform/layout/window';

export interface Place {
  x: number;
  y: number;
}

const SLOP = 6;

export function useTile(start: Place, settle: (dropped: Place) => Place, onPress: () => void) {
  const place = useRef(new Animated.ValueXY(start)).current;
  const latest = useRef({ settle, onPress });
  latest.current = { settle, onPress };
  const at = useRef(start);

  const { width, height } = useWindowSize();
  useEffect(() => {
    at.current = latest.current.settle(at.current);
    place.setValue(at.current);
  }, [width, height, place]);

  const [responder] = useState(() => {
    const moved = (dx: number, dy: number) => ({ x: at.current.x + dx, y: at.current.y + dy });
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderMove: (_event, { dx, dy }) => place.setValue(moved(dx, dy)),
      onPanResponderRelease(_event, { dx, dy }) {
        const isTap = Math.hypot(dx, dy) < SLOP;
        if (isTap) latest.current.onPress();
        else at.current = latest.current.settle(moved(dx, dy));
        Animated.spring(place, {
          toValue: at.current,
          damping: 15,
          stiffness: 120,
          mass: 1,
          useNativeDriver: isNativeDriver,
        }).start();
      },
    });
  });
  const handlers = { ...responder.panHandlers, ...pressByKey(onPress) };
  return { handlers, move: { transform: place.getTranslateTransform() } };
}
