// The page of a tab. It comes in from the side on which its tab lies.
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { isNativeDriver } from '@/platform/layout/animation';
import { concealed } from '@/platform/layout/concealed';

const ENTRY_TIME = 200;
const ENTRY_WAY = 32;

interface Props {
  /** How many tabs it lies to the right of the shown one; 0 for that one itself. */
  offset: number;
  children: ReactNode;
}

export function TabPage({ offset, children }: Props) {
  const isShown = offset === 0;
  const lastOffset = useRef(offset);
  const way = useRef(new Animated.Value(0)).current;
  useLayoutEffect(() => {
    const side = Math.sign(lastOffset.current);
    lastOffset.current = offset;
    if (!isShown || side === 0) return;
    way.setValue(side * ENTRY_WAY);
    Animated.timing(way, {
      toValue: 0,
      duration: ENTRY_TIME,
      useNativeDriver: isNativeDriver,
    }).start();
  }, [offset, isShown, way]);
  return (
    <Animated.View
      aria-hidden={!isShown}
      style={[StyleSheet.absoluteFill, { transform: [{ translateX: way }] }, !isShown && concealed]}
    >
      {children}
    </Animated.View>
  );
}
