// Downloads and installs a newer version of the app.
import { files } from '../files/files';
import { saveToAlbum } from '../pictures/album';
import type { AppPackage } from '../types';

/** Returns the address for `installPackage`. */
export async function downloadPackage({ url, fileName }: AppPackage) {
  const path = `${files.cacheFolder}/${fileName}`;
  const { status } = await files.download(url, path);
  if (status !== 200) throw new Error(`Status ${status}`);
  return path;
}

/** A browser can only save the package as a download. */
export const installPackage = saveToAlbum;
