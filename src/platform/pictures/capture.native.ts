import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

import { files } from '../files/files';

/** Gives the address of a PNG; `release` frees it. The view needs `collapsable={false}`. */
export const capture = async (view: View): Promise<string> =>
  // iPhones tell its path only.
  files.address(await captureRef(view, { format: 'png', quality: 1, result: 'tmpfile' }));

/** What can't be deleted goes with the system's next clean-up. */
export const release = (address: string) => {
  files.delete(address).catch(() => {});
};
