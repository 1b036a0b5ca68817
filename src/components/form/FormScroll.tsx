// The part of a page that holds fields. It scrolls clear of the soft keyboard, and Enter leads from field to field and
// then does what the form's button does.
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native';

import { focusedField } from '@/platform/keyboard/focusedField';
import { placeOf } from '@/platform/layout/placeOf';

import { KeyboardSpacer } from '../screen/KeyboardSpacer';
import { usePull } from '../screen/PullScroll';
import { EnterKey, EnterKeyContext } from './enterKey';

interface Props {
  onSubmit(): void;
  /** Called by a pull, whose sign stays until the promise has settled. */
  onRefresh?(): Promise<unknown>;
  /** Stays in sight between the fields and the keyboard. */
  footer?: ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Kept between the field in use and the keyboard. */
const ROOM = 20;

export function FormScroll(props: Props) {
  const { onSubmit, onRefresh, footer, children, contentContainerStyle } = props;
  const refreshControl = usePull(onRefresh);
  const [enterKey] = useState(() => new EnterKey());
  enterKey.onSubmit = onSubmit;
  const scroller = useRef<ScrollView>(null);
  const offset = useRef(0);

  const showField = async () => {
    const field = focusedField();
    const frame = scroller.current as unknown as View | null;
    if (!field || !frame) return;
    const [inner, outer] = await Promise.all([field, frame].map(placeOf));
    const hidden = inner!.top + inner!.height + ROOM - (outer!.top + outer!.height);
    if (hidden > 0) scroller.current?.scrollTo({ y: offset.current + hidden });
  };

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
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
        }}
      >
        {children}
      </ScrollView>
      {footer}
      <KeyboardSpacer onChange={showField} />
    </EnterKeyContext>
  );
}

const styles = StyleSheet.create({ scroller: { flex: 1 } });
