// An empty last part of a view that is as high as the keyboard, so that the keyboard covers nothing.
import { useEffect, useRef } from 'react';
import { Animated } from 'react-native';

import { keyboard } from '@/platform/keyboard/keyboard';

interface Props {
  /** Height of what is below the view; the spacer is smaller by this. */
  bottom?: number;
  onChange?(): void;
}

const DURATION = 100;

export function KeyboardSpacer({ bottom = 0, onChange = () => {} }: Props) {
  const height = useRef(new Animated.Value(0)).current;
  const latest = useRef({ bottom, onChange });
  latest.current = { bottom, onChange };

  useEffect(
    () =>
      keyboard.onHeight((keyboardHeight) => {
        if (keyboardHeight === 0) {
          height.stopAnimation();
          height.setValue(0);
          latest.current.onChange();
          return;
        }
        const covered = keyboardHeight - latest.current.bottom - GOD.SAFE_INSETS.bottom;
        Animated.timing(height, {
          toValue: Math.max(0, covered),
          duration: DURATION,
          useNativeDriver: false,
        }).start(() => latest.current.onChange());
      }),
    [height],
  );
  return <Animated.View style={{ height }} />;
}
