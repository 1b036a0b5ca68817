import type { View } from 'react-native';

type Listener = (turned: number, x: number, y: number) => void;

/** Phones have none. */
export const listenToWheel = (_view: View | null, _listener: Listener) => () => {};
