// The page of a tab. It slides in from the side where its tab is.
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { isNativeDriver } from '@/platform/layout/animation';
import { concealed } from '@/platform/layout/concealed';

const ENTRY_TIME = 200;
const ENTRY_WAY = 32;

interface Props {
  /** The index of this tab minus the index of the shown tab. */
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
