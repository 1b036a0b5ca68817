// The menu of a row that is held: one thing to do, where the finger is.
import type { GestureResponderEvent } from 'react-native';

import { OverlayPopMenu } from '@/components/popup/menus';

interface Entry {
  title: string;
  icon: string;
  onPress(): void;
}

const LEAST_X = 150;

export function openRowMenu({ nativeEvent }: GestureResponderEvent, entry: Entry) {
  const at = { x: Math.max(LEAST_X, nativeEvent.pageX), y: nativeEvent.pageY };
  OverlayPopMenu.show(at, [entry], { alignEnd: true });
}
