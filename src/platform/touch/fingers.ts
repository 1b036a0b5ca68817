// For keys that count every finger: Pressable leaves out one that comes down while another still rests.
import type { ViewProps } from 'react-native';

export const onFinger = (down: () => void, up?: () => void) =>
  ({
    onPointerDown: down,
    onPointerUp: up,
    onPointerCancel: up,
    onPointerLeave: up,
    // Enter and Space click as well, but count no clicks.
    onClick({ detail }: { detail: number }) {
      if (detail > 0) return;
      down();
      up?.();
    },
  }) as ViewProps;
