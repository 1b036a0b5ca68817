import { scanFromURLAsync } from 'expo-camera';
import { File } from 'expo-file-system';

import { editPicture } from '../pictures/editPicture';
import { isIos } from '../system/device';

/** In px. Most codes can be read from the small picture; the larger one is for codes that fill only a corner. */
const LONGEST_SIDES = [700, 1400];
/** In ms, for each size. The reader's own limit is short, since a camera soon sends the next picture. */
const TIME_LIMIT = { timeLimit: 1000 };

/** Returns the text of the code; "" if there is none. */
export async function scanPicture(uri: string): Promise<string> {
  // Android's own reader needs Google's services.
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
      // There is no readable code at this size.
    }
  }
  return '';
}
