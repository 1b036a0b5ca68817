// The part of a page that holds fields. It scrolls clear of the soft keyboard, and Enter leads from field to field and
// then does what the form's button does.
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { focusedField } from '@/platform/keyboard/focusedField';
import { useKeyboardHeight } from '@/platform/keyboard/useKeyboardHeight';
import { placeOf } from '@/platform/layout/placeOf';
import { useWindowSize } from '@/platform/layout/window';

import { KeyboardSpacer } from '../screen/KeyboardSpacer';
import { usePull } from '../screen/PullScroll';
import { EnterKey, EnterKeyContext } from '../fields/enterKey';
import { RevealContext } from './FormSpot';

interface Props {
  onSubmit(): void;
  /** Called by a pull, whose sign stays until the promise has settled. */
  onRefresh?(): Promise<unknown>;
  /** Stays between the fields and the keyboard, where there is room for it. */
  footer?: ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Kept between the field in use and the keyboard. */
const ROOM = 20;
/** Kept above it, for the message that tells what is wrong with it. */
const MESSAGE_ROOM = 60;

export function FormScroll(props: Props) {
  const { onSubmit, onRefresh, footer, children, contentContainerStyle } = props;
  const refreshControl = usePull(onRefresh);
  const [enterKey] = useState(() => new EnterKey());
  enterKey.onSubmit = onSubmit;
  const scroller = useRef<ScrollView>(null);
  /** Where the content begins. ScrollView tells of scrolling too late to reckon with. */
  const start = useRef<View>(null);

  /** What reaches into the window from above may stay so: a long text, say, whose end is being written. */
  const reveal = async (part: View | null, isWhole: boolean) => {
    const frame = scroller.current as unknown as View | null;
    if (!part || !frame || !start.current) return;
    const [inner, outer, content] = await Promise.all([part, frame, start.current].map(placeOf));
    const below = inner!.top + inner!.height + ROOM - (outer!.top + outer!.height);
    const isOut = inner!.top + inner!.height <= outer!.top;
    const above = isWhole || isOut ? inner!.top - MESSAGE_ROOM - outer!.top : 0;
    const way = below > 0 ? below : Math.min(above, 0);
    // At once: the focus of the next field would end a slow scroll half-way.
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
        // The next field may lie lower, while the keyboard stays as it is.
        onFocus={showField}
      >
        <View ref={start} collapsable={false} style={styles.start} />
        <RevealContext value={showPart}>{children}</RevealContext>
      </ScrollView>
      {footer && <Footer>{footer}</Footer>}
      <KeyboardSpacer onChange={showField} />
    </EnterKeyContext>
  );
}

/** What the header and a few fields need. */
const LEAST_ROOM = 300;

/** On a small phone it gives way to the keyboard. */
function Footer({ children }: { children: ReactNode }) {
  const [ownHeight, setOwnHeight] = useState(0);
  const keyboardHeight = useKeyboardHeight();
  const { height } = useWindowSize();
  const isInTheWay = keyboardHeight > 0 && height - keyboardHeight - ownHeight < LEAST_ROOM;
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
