// The frame of most messages: the sending state, and a coloured box that points to the sender.
import { type ReactNode, type RefObject, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { bubbleColors } from '@/components/bubble/bubbleColors';
import { SendMark } from '@/components/bubble/SendMark';
import { Tail } from '@/components/bubble/Tail';
import { Touch } from '@/components/Touch';

import type { BubbleProps } from './bubbleProps';

interface Props extends Pick<BubbleProps, 'loadStatus' | 'onReset' | 'triangle'> {
  /** The coloured box. */
  ref?: RefObject<View | null>;
  isSelf: boolean;
  color?: string;
  /** Without `onPress` and `onOpenMenu`, the box ignores taps. */
  onPress?(): void;
  onOpenMenu?: BubbleProps['onOpenMenu'];
  label?: string;
  /** The box is no button, neither for the eye nor for screen readers: they read the text and the links inside. */
  isText?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function Bubble({ ref, isSelf, loadStatus, onReset, children, ...props }: Props) {
  const { color = isSelf ? bubbleColors.own : bubbleColors.others } = props;
  const { triangle = true, onPress, onOpenMenu, label, isText, style } = props;
  const ownBox = useRef<View>(null);
  const box = ref ?? ownBox;
  return (
    <View style={styles.row}>
      <SendMark loadStatus={loadStatus} onReset={onReset} />
      <Touch
        ref={box}
        disabled={!onPress && !onOpenMenu}
        accessibilityLabel={label}
        holdsButtons={isText}
        pressedStyle={isText ? {} : undefined}
        style={[styles.box, { backgroundColor: color }, style]}
        onPress={onPress}
        delayLongPress={350}
        onLongPress={onOpenMenu && (() => onOpenMenu(box))}
      >
        {triangle && <Tail isSelf={isSelf} color={color} />}
        {children}
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  box: { flexShrink: 1, minHeight: 45, borderRadius: 6, userSelect: 'none' },
});
