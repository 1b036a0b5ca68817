import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Phones have none. */
export function useWheel(_view: RefObject<View | null>, _listener: (...values: never[]) => void) {}
