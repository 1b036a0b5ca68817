// Keeps its content above the soft keyboard.
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useKeyboardHeight } from './useKeyboardHeight';

interface Props {
  /** Further space between the content and the keyboard. */
  extra?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function KeyboardLift({ extra = 0, style, children }: Props) {
  const height = useKeyboardHeight();
  return <View style={[style, height > 0 && { paddingBottom: height + extra }]}>{children}</View>;
}
