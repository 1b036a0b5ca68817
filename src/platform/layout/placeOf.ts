import type { View } from 'react-native';

/** The vertical position and the height of a view in the window. */
export const placeOf = (view: Pick<View, 'measureInWindow'>) =>
  new Promise<{ top: number; height: number }>((resolve) =>
    view.measureInWindow((_x, top, _width, height) => resolve({ top, height })),
  );
