// Lifts its content just enough to keep the focused field above the soft keyboard.
import { type ReactNode, useCallback, useEffect, useRef } from 'react';
import { Animated, type StyleProp, View, type ViewStyle } from 'react-native';

import { isNativeDriver } from '../layout/animation';
import { focusedField } from './focusedField';
import { keyboard } from './keyboard';
import { placeOf } from '../layout/placeOf';
import { windowSize } from '../layout/window';

interface Props {
  /** Space kept between the field and the keyboard. */
  extraHeight?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const DURATION = 200;

export function KeyboardInsets({ extraHeight = 0, style, children }: Props) {
  const frame = useRef<View>(null);
  const content = useRef<View>(null);
  const lift = useRef(new Animated.Value(0)).current;
  const keyboardHeight = useRef(0);

  const adjust = useCallback(async () => {
    const moveTo = (height: number) =>
      Animated.timing(lift, {
        toValue: -height,
        duration: DURATION,
        useNativeDriver: isNativeDriver,
      }).start();
    const field = focusedField();
    if (!keyboardHeight.current || !field || !frame.current || !content.current) {
      moveTo(0);
      return;
    }
    const [outer, inner, input] = await Promise.all(
      [frame.current, content.current, field].map(placeOf),
    );
    // Measured from the top of the content, so that a running animation makes no difference.
    const bottom = outer!.top + (input!.top - inner!.top) + input!.height + extraHeight;
    moveTo(Math.max(0, bottom - (windowSize().height - keyboardHeight.current)));
  }, [extraHeight, lift]);

  useEffect(
    () =>
      keyboard.onHeight((height) => {
        keyboardHeight.current = height;
        void adjust();
      }),
    [adjust],
  );

  return (
    <View ref={frame} style={[{ flex: 1, overflow: 'hidden' }, style]}>
      <Animated.View
        ref={content}
        style={{ flex: 1, transform: [{ translateY: lift }] }}
        // The next field may be lower, while the keyboard's height does not change.
        onFocus={() => keyboardHeight.current && adjust()}
      >
        {children}
      </Animated.View>
    </View>
  );
}
