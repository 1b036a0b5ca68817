// A part of a form that is not a text field, like a picture or a choice. If its check fails, the form scrolls to it.
import {
  createContext,
  type ReactNode,
  type Ref,
  useContext,
  useImperativeHandle,
  useRef,
} from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { keyboard } from '@/platform/keyboard/keyboard';

import type { InputHandle } from '../fields/Input';

/** Scrolls the form to one of its parts. */
export const RevealContext = createContext((_part: View | null) => {});

/** What `findFault` needs from a field. */
export type FormPlace = Pick<InputHandle, 'focus'>;

interface Props {
  ref?: Ref<FormPlace>;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function FormSpot({ ref, style, children }: Props) {
  const reveal = useContext(RevealContext);
  const part = useRef<View>(null);
  useImperativeHandle(ref, () => ({
    focus() {
      keyboard.dismiss();
      reveal(part.current);
    },
  }));
  return (
    <View ref={part} collapsable={false} style={style}>
      {children}
    </View>
  );
}
