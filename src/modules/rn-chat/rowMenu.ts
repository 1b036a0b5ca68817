// Opens a menu with a single action at the finger, after a long press on a row.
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
