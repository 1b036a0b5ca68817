// How long the call has been connected. It alone is drawn anew each second.
import { useSyncExternalStore } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';

import { number2Date } from '@/utils/time';

import { callControl } from './CallControl';

export function TimerClock({ style }: { style: StyleProp<TextStyle> }) {
  const time = useSyncExternalStore(callControl.ticks.add, () => callControl.time);
  return <Text style={style}>{number2Date(time)}</Text>;
}
