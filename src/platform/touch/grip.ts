import type { GestureResponderEvent } from 'react-native';

/** The point of the window between one or two fingers, and the distance between them. */
export function gripOf({ nativeEvent }: GestureResponderEvent) {
  const [a, b = a] = nativeEvent.touches.length ? nativeEvent.touches : [nativeEvent];
  return {
    x: (a!.pageX + b!.pageX) / 2,
    y: (a!.pageY + b!.pageY) / 2,
    span: Math.hypot(a!.pageX - b!.pageX, a!.pageY - b!.pageY),
    fingers: Math.min(2, nativeEvent.touches.length || 1),
  };
}

export type Grip = ReturnType<typeof gripOf>;
