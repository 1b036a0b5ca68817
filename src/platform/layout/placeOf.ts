import type { View } from 'react-native';

/** Where a view stands in the window. */
export const placeOf = (view: Pick<View, 'measureInWindow'>) =>
  new Promise<{ top: number; height: number }>((resolve) =>
    view.measureInWindow((_x, top, _width, height) => resolve({ top, height })),
  );
