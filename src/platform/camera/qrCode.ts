// Writes and reads QR codes. Both share most of their tables: apart they would all be part of the first load.
import { encodeQR } from 'qr';

export { decodeQR } from 'qr/decode.js';

/** Rows of dark and light dots; so many of them may be hidden that a mark fits in the middle. */
export const encodeQrCode = (text: string): boolean[][] =>
  encodeQR(text, 'raw', { ecc: 'high', border: 1 });
