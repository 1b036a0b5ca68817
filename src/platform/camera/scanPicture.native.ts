import { scanFromURLAsync } from 'expo-camera';
import { File } from 'expo-file-system';

import { editPicture } from '../pictures/editPicture';
import { isIos } from '../system/device';

/** Most codes are read at once from a small picture; the larger one shows those that fill but a corner. */
const LONGEST_SIDES = [700, 1400];
/** For each of them, in ms. The reader would soon give up, as cameras send it the next picture. */
const TIME_LIMIT = { timeLimit: 1000 };

/** Its text; "" when there is none. */
export async function scanPicture(uri: string): Promise<string> {
  // Android's own reader works only where Google's shop is installed.
  if (!isIos) return readPixels(uri);
  const codes = await scanFromURLAsync(uri, ['qr']);
  return codes[0]?.data ?? '';
}

async function readPixels(uri: string) {
  const [{ readPng }, { decodeQR }] = await Promise.all([import('./png'), import('./qrCode')]);
  for (const side of LONGEST_SIDES) {
    const made = await editPicture(uri, { maxWidth: side, maxHeight: side, isPng: true });
    const file = new File(made.uri);
    const pixels = readPng(await file.bytes());
    file.delete();
    try {
      return decodeQR(pixels, TIME_LIMIT);
    } catch {
      // None is to be seen at this size.
    }
  }
  return '';
}
