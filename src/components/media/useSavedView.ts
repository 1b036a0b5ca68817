// Saves a part of the screen as a picture, without the buttons.
import { useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';

import { RNImagePicker } from './RNImagePicker';

export function useSavedView() {
  /** The ref of a `CapturedView`. */
  const view = useRef<View>(null);
  /** True while the picture is being saved: the view must leave out its buttons. */
  const [isSave, setSave] = useState(false);
  useEffect(() => {
    if (isSave) RNImagePicker.saveViewShot(view.current, () => setSave(false));
  }, [isSave]);
  return { view, isSave, save: () => setSave(true) };
}
