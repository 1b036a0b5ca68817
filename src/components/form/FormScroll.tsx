// The scrolling part of a page with fields. The keyboard never covers the focused field. The Enter key goes to the next
// field, and in the last field does the same as the form's button.
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { focusedField } from '@/platform/keyboard/focusedField';
import { useKeyboardHeight } from '@/platform/keyboard/useKeyboardHeight';
import { placeOf } from '@/platform/layout/placeOf';
import { useWindowSize } from '@/platform/layout/window';
import { isIos } from '@/platform/system/device';

import { KeyboardSpacer } from '../screen/KeyboardSpacer';
import { usePull } from '../screen/PullScroll';
import { EnterKey, EnterKeyContext } from '../fields/enterKey';
import { RevealContext } from './FormSpot';

interface Props {
  onSubmit(): void;
  /** Called when the user pulls the form down. The spinner is shown until the promise settles. */
  onRefresh?(): Promise<unknown>;
  /** Shown below the fields and above the keyboard, if there is room. */
  footer?: ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The space between the focused field and the keyboard. */
const ROOM = 20;
/** The space above a field, for the message that shows what is wrong with the field. */
const MESSAGE_ROOM = 60;

export function FormScroll(props: Props) {
  const { onSubmit, onRefresh, footer, children, contentContainerStyle } = props;
  const refreshControl = usePull(onRefresh);
  const [enterKey] = useState(() => new EnterKey());
  enterKey.onSubmit = onSubmit;
  const scroller = useRef<ScrollView>(null);
  /** Marks the start of the content. It is measured, because ScrollView reports its position too late. */
  const start = useRef<View>(null);

  /** Without `isWhole`, the upper part of a field may stay hidden: the user may be typing at the end of a long text. */
  const reveal = async (part: View | null, isWhole: boolean) => {
    const frame = scroller.current as unknown as View | null;
    if (!part || !frame || !start.current) return;
    const [inner, outer, content] = await Promise.all([part, frame, start.current].map(placeOf));
    const below = inner!.top + inner!.height + ROOM - (outer!.top + outer!.height);
    const isOut = inner!.top + inner!.height <= outer!.top;
    const above = isWhole || isOut ? inner!.top - MESSAGE_ROOM - outer!.top : 0;
    const way = below > 0 ? below : Math.min(above, 0);
    // Not animated: the focus of the next field would stop the animation half-way.
    const y = Math.max(0, outer!.top - content!.top + way);
    if (way !== 0) scroller.current?.scrollTo({ y, animated: false });
  };
  const showField = () => void reveal(focusedField(), false);
  const showPart = useRef((part: View | null) => void reveal(part, true)).current;

  return (
    <EnterKeyContext value={enterKey}>
      <ScrollView
        ref={scroller}
        refreshControl={refreshControl}
        style={styles.scroller}
        contentContainerStyle={contentContainerStyle}
        keyboardShouldPersistTaps="handled"
        // The next field may be lower, and the keyboard, which is already open, reports no change.
        onFocus={showField}
        // The field may grow with its text. Android and browsers scroll to the caret themselves.
        onContentSizeChange={isIos ? showField : undefined}
      >
        <View ref={start} collapsable={false} style={styles.start} />
        <RevealContext value={showPart}>{children}</RevealContext>
      </ScrollView>
      {footer && <Footer>{footer}</Footer>}
      <KeyboardSpacer onChange={showField} />
    </EnterKeyContext>
  );
}

/** The height that the header and a few fields need. */
const MIN_HEIGHT = 300;

/** On a small phone the footer is hidden while the keyboard is open. */
function Footer({ children }: { children: ReactNode }) {
  const [ownHeight, setOwnHeight] = useState(0);
  const keyboardHeight = useKeyboardHeight();
  const { height } = useWindowSize();
  const isInTheWay = keyboardHeight > 0 && height - keyboardHeight - ownHeight < MIN_HEIGHT;
  return (
    <View
      style={isInTheWay && styles.gone}
      onLayout={({ nativeEvent }) => setOwnHeight(nativeEvent.layout.height || ownHeight)}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  start: { position: 'absolute', top: 0 },
  gone: { display: 'none' },
});
