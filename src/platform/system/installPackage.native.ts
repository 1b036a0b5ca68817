import { getContentUriAsync } from 'expo-file-system/legacy';
import { startActivityAsync } from 'expo-intent-launcher';

import { files } from '../files/files';

/** Allows the system's installer to read the file. */
const FLAG_GRANT_READ_URI_PERMISSION = 1;

export async function installPackage(path: string) {
  await startActivityAsync('android.intent.action.VIEW', {
    data: await getContentUriAsync(files.address(path)),
    flags: FLAG_GRANT_READ_URI_PERMISSION,
    type: 'application/vnd.android.package-archive',
  });
}
