// Rotates its children once a second: flat on the screen, or around the vertical axis with "flip".
import type { ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

import { useLoop } from '@/platform/layout/useLoop';

interface Props {
  type?: 'rotate' | 'flip';
  isRunning?: boolean;
  /** Number of turns. -1, the default: without end. */
  repeat?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const TURN = 1000;

export function AnimWrap({ type = 'rotate', isRunning = true, repeat, style, children }: Props) {
  const angle = useLoop(TURN, isRunning, repeat).interpolate({
    inputRange: [0, 1],
    outputRange: ['0deg', '360deg'],
  });
  const turn = type === 'flip' ? { rotateY: angle } : { rotate: angle };
  return (
    <Animated.View style={[style, isRunning && { transform: [turn] }]}>{children}</Animated.View>
  );
}
