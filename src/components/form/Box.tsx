// The container of a form: the keyboard covers no field in use and goes when the user touches elsewhere.
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { focusedField } from '@/platform/keyboard/focusedField';
import { keyboard } from '@/platform/keyboard/keyboard';
import { KeyboardInsets } from '@/platform/keyboard/KeyboardInsets';

interface Props {
  children?: ReactNode;
  /** Of the innermost box, which holds the children. */
  style?: StyleProp<ViewStyle>;
  container?: StyleProp<ViewStyle>;
  /** Space between the field and the keyboard; false leaves the content where it is. */
  keyboard?: number | false;
  keyboardContainer?: StyleProp<ViewStyle>;
  isAutoDismiss?: boolean;
}

export function Box({ keyboard: space = 10, isAutoDismiss = true, ...props }: Props) {
  const inner = <View style={[styles.inner, props.style]}>{props.children}</View>;
  return (
    <View
      style={[styles.outer, props.container]}
      // Asked only when nothing inside takes the touch for itself. It is not taken here either: an iPhone keeps every
      // scroller still that lies below a view which has taken the touch.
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
