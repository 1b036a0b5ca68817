import { encodeQR } from 'qr';

/** Rows of dark and light dots; so many of them may be hidden that a mark fits in the middle. */
export const encodeQrCode = (text: string): boolean[][] =>
  encodeQR(text, 'raw', { ecc: 'high', border: 1 });
