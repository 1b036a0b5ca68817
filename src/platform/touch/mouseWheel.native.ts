import type { View } from 'react-native';

type Listener = (turned: number, dx: number, dy: number) => void;

/** Phones have no mouse wheel. */
export const listenToWheel = (_view: View | null, _listener: Listener) => () => {};
