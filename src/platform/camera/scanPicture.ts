// Reads a QR code from a picture by its address.
import { readCode } from './readCode';

/** Returns the text of the code; "" if there is none. */
export async function scanPicture(uri: string): Promise<string> {
  const picture = new Image();
  picture.src = uri;
  await picture.decode();
  const { naturalWidth: width, naturalHeight: height } = picture;
  return readCode(picture, { width, height }, 'qr');
}
