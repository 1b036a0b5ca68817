import type { ViewProps } from 'react-native';

export const onFinger = (down: () => void, up?: () => void): ViewProps => ({
  onTouchStart: down,
  onTouchEnd: up,
  onTouchCancel: up,
});
