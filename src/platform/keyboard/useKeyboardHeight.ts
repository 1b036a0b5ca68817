import { useEffect, useState } from 'react';

import { keyboard } from './keyboard';

/** Height of the soft keyboard in px; 0 while it is hidden. */
export function useKeyboardHeight(isWatching = true) {
  const [height, setHeight] = useState(0);
  useEffect(() => (isWatching ? keyboard.onHeight(setHeight) : undefined), [isWatching]);
  return height;
}
