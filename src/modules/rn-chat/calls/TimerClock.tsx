// The duration of the call. A separate component, so that only this text renders every second.
import { useSyncExternalStore } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';

import { number2Date } from '@/utils/time';

import { callControl } from './CallControl';

export function TimerClock({ style }: { style: StyleProp<TextStyle> }) {
  const time = useSyncExternalStore(callControl.ticks.add, () => callControl.time);
  return <Text style={style}>{number2Date(time)}</Text>;
}
