import type { View } from 'react-native';
import { captureRef, releaseCapture } from 'react-native-view-shot';

/** Gives the address of a PNG; `release` frees it. The view needs `collapsable={false}`. */
export const capture = (view: View): Promise<string> =>
  captureRef(view, { format: 'png', quality: 1, result: 'tmpfile' });

export const release = (address: string) => releaseCapture(address);
