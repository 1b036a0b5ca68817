import type { ViewProps } from 'react-native';

import { isIos } from '../system/device';
import type { Adjustable } from './adjustableTypes';

export const adjustable = ({ min, max, now, text, onStep }: Adjustable): ViewProps => ({
  accessible: true,
  accessibilityRole: 'adjustable',
  // With a range, Android would say a percentage after the text.
  accessibilityValue: text === undefined ? { min, max, now } : { text },
  // Android says a new number by itself, but a new text only in a live region.
  accessibilityLiveRegion: text === undefined ? 'none' : 'polite',
  // iPhones need only the role. They would offer these actions a second time, by their English names.
  accessibilityActions: isIos ? undefined : [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction: ({ nativeEvent: { actionName } }) =>
    onStep(actionName === 'increment' ? 1 : -1),
});
