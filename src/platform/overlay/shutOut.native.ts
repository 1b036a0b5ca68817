import type { View } from 'react-native';

/** Phones have fingers only, and know by `accessibilityViewIsModal` what to read out. */
export const shutOut = (_view: View | null) => () => {};
export const shutOutBelow = shutOut;
