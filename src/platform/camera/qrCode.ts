// Writes and reads QR codes. Both are in one module, since the tables that they share would otherwise be part of the
// first load.
import { encodeQR } from 'qr';

export { decodeQR } from 'qr/decode.js';

/** Rows of dots, true for dark. The error correction is high enough for a logo in the middle. */
export const encodeQrCode = (text: string): boolean[][] =>
  encodeQR(text, 'raw', { ecc: 'high', border: 1 });
