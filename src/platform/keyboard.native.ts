import { Keyboard } from 'react-native';

import { isIos } from './device';
import type { Unsubscribe } from './listeners';

export const keyboard = {
  dismiss: () => Keyboard.dismiss(),
  onHeight(listener: (height: number) => void): Unsubscribe {
    const shown = Keyboard.addListener(isIos ? 'keyboardWillShow' : 'keyboardDidShow', (event) =>
      listener(event?.endCoordinates?.height ?? 0),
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
