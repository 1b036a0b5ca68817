// Where one or two fingers hold a view.
import type { GestureResponderEvent } from 'react-native';

interface Point {
  x: number;
  y: number;
}

/** The point between the fingers, seen from the middle, and how far they are apart. */
export function gripOf({ nativeEvent }: GestureResponderEvent, middle: Point = { x: 0, y: 0 }) {
  const [a, b = a] = nativeEvent.touches.length ? nativeEvent.touches : [nativeEvent];
  return {
    x: (a!.pageX + b!.pageX) / 2 - middle.x,
    y: (a!.pageY + b!.pageY) / 2 - middle.y,
    span: Math.hypot(a!.pageX - b!.pageX, a!.pageY - b!.pageY),
    fingers: Math.min(2, nativeEvent.touches.length || 1),
  };
}

export type Grip = ReturnType<typeof gripOf>;
