// The room below the input bar. The soft keyboard, the emojis and the tools take each other's place in it, so that
// nothing above moves when one follows the other.
import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';

import { keyboard } from '@/platform/keyboard/keyboard';
import { backKey } from '@/platform/system/backKey';

export type Panel = 'emoji' | 'tools';

const OPENING = 220;
const CLOSING = 150;
const USUAL_HEIGHT = 260;

/** The strip at the screen's edge is left free already. */
const above = (height: number) => Math.max(0, height - GOD.SAFE_INSETS.bottom);
const panelHeight = () => above(GOD.sysconfig.keyboard_height || USUAL_HEIGHT);

/** `onOpened` hears when the keyboard or a panel has come; who puts it away may be reading further up. */
export function usePanel(onOpened: () => void) {
  const [panel, setPanel] = useState<Panel | null>(null);
  /** Still to be seen while it closes. */
  const [drawn, setDrawn] = useState(panel);
  if (panel && panel !== drawn) setDrawn(panel);
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  const height = useRef(new Animated.Value(0)).current;
  const latest = useRef(onOpened);
  latest.current = onOpened;

  useEffect(
    () =>
      keyboard.onHeight((shown) => {
        setKeyboardHeight(shown);
        // What it covers from now on is not there any more when it goes.
        if (shown > 0) setPanel(null);
      }),
    [],
  );

  // As with the keyboard, the back key takes away the panel first.
  useEffect(() => {
    if (!panel) return undefined;
    const key = backKey.add(() => {
      setPanel(null);
      return true;
    });
    return () => key.remove();
  }, [panel]);

  const wanted = above(keyboardHeight) || (panel ? panelHeight() : 0);
  useEffect(() => {
    const animation = Animated.timing(height, {
      toValue: wanted,
      duration: wanted ? OPENING : CLOSING,
      // A height moves what lies above it.
      useNativeDriver: false,
    });
    animation.start(({ finished }) => {
      if (!finished) return;
      if (wanted) latest.current();
      else setDrawn(null);
    });
    return () => animation.stop();
  }, [height, wanted]);

  /** A second press on the same button closes it. */
  const toggle = useCallback((wish: Panel) => {
    setPanel((open) => (open === wish ? null : wish));
    keyboard.dismiss();
  }, []);
  const close = useCallback(() => {
    setPanel(null);
    keyboard.dismiss();
  }, []);
  return { drawn, height, fullHeight: panelHeight(), toggle, close };
}
