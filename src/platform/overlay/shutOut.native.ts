import type { View } from 'react-native';

/** Not needed on phones: they have no Tab key, and `hiddenFromReaders` limits the screen reader. */
export const shutOut = (_view: View | null) => () => {};
export const shutOutBelow = shutOut;
