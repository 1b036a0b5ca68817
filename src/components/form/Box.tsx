// The container of a form. The keyboard never covers the focused field, and closes when the user touches another place.
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { focusedField } from '@/platform/keyboard/focusedField';
import { keyboard } from '@/platform/keyboard/keyboard';
import { KeyboardInsets } from '@/platform/keyboard/KeyboardInsets';

interface Props {
  children?: ReactNode;
  /** The style of the innermost box, which contains the children. */
  style?: StyleProp<ViewStyle>;
  container?: StyleProp<ViewStyle>;
  /** The space between the field and the keyboard; false: the content does not move. */
  keyboard?: number | false;
  keyboardContainer?: StyleProp<ViewStyle>;
  isAutoDismiss?: boolean;
}

export function Box({ keyboard: space = 10, isAutoDismiss = true, ...props }: Props) {
  const inner = <View style={[styles.inner, props.style]}>{props.children}</View>;
  return (
    <View
      style={[styles.outer, props.container]}
      // Called only if no view inside handles the touch. Returns false because on iPhones nothing scrolls inside a view
      // that handles the touch.
      onStartShouldSetResponder={({ target }) => {
        if (isAutoDismiss && (target as unknown) !== focusedField()) keyboard.dismiss();
        return false;
      }}
    >
      {space === false ? (
        inner
      ) : (
        <KeyboardInsets extraHeight={space} style={props.keyboardContainer}>
          {inner}
        </KeyboardInsets>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  outer: { flex: 1, overflow: 'hidden' },
  inner: { flex: 1 },
});
