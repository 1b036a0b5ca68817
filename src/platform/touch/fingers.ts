// For keys that count every finger: the kit's own press leaves out one that comes down while another still rests.
import type { ViewProps } from 'react-native';

export const onFinger = (down: () => void, up?: () => void): ViewProps => ({
  onPointerDown: down,
  onPointerUp: up,
  onPointerCancel: up,
  onPointerLeave: up,
});
