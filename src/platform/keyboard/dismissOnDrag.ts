import type { ScrollViewProps } from 'react-native';

import { keyboard } from './keyboard';

/**
 * For scrollers beside a field: scrolling with a finger hides the keyboard. In a browser ScrollView's own setting would
 * also hide it when the list scrolls because its rows change while the user types.
 */
export const dismissOnDrag = { onTouchMove: keyboard.dismiss } satisfies ScrollViewProps;
