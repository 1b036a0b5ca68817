import type { ScrollViewProps } from 'react-native';

import { keyboard } from './keyboard';

/** For scrollers beside a field: a finger that scrolls sends the keyboard away. ScrollView's own setting does so in
 *  a browser at every scroll, also when fewer rows are left or new ones come while the user types. */
export const dismissOnDrag = { onTouchMove: keyboard.dismiss } satisfies ScrollViewProps;
