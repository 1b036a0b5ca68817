// For keys that react to every finger: Pressable ignores a finger while another one is still down.
import type { ViewProps } from 'react-native';

export const onFinger = (down: () => void, up?: () => void) =>
  ({
    onPointerDown: down,
    onPointerUp: up,
    onPointerCancel: up,
    onPointerLeave: up,
    // Only clicks by the keys Enter and Space have the detail 0.
    onClick({ detail }: { detail: number }) {
      if (detail > 0) return;
      down();
      up?.();
    },
  }) as ViewProps;
