import { Keyboard } from 'react-native';

import { barInsets } from '../layout/safeArea';
import type { Unsubscribe } from '../listeners';
import { isIos } from '../system/device';

/** Android reports the keyboard's height without the navigation bar, which covers the app as well. */
const barHeight = () => (isIos ? 0 : barInsets.bottom);

export const keyboard = {
  dismiss: () => Keyboard.dismiss(),
  onHeight(listener: (height: number) => void): Unsubscribe {
    const shown = Keyboard.addListener(isIos ? 'keyboardWillShow' : 'keyboardDidShow', (event) =>
      listener((event?.endCoordinates?.height ?? 0) + barHeight()),
    );
    const hidden = Keyboard.addListener(isIos ? 'keyboardWillHide' : 'keyboardDidHide', () =>
      listener(0),
    );
    return () => {
      shown.remove();
      hidden.remove();
    };
  },
};
