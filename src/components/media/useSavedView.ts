// Saves a part of the screen as a picture, once it has been drawn without what belongs to the screen alone.
import { useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';

import { RNImagePicker } from './RNImagePicker';

export function useSavedView() {
  /** Of a `CapturedView`. */
  const view = useRef<View>(null);
  /** From the press until the picture is saved: the view shows what belongs into it. */
  const [isSave, setSave] = useState(false);
  useEffect(() => {
    if (isSave) RNImagePicker.saveViewShot(view.current, () => setSave(false));
  }, [isSave]);
  return { view, isSave, save: () => setSave(true) };
}
