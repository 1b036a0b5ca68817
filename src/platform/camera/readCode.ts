// Reads codes from pictures and videos in a browser. Most browsers have no reader of their own.
import { fittingSize, type Size } from '@/utils/picture';

import type { CodeKind } from './cameraTypes';

/** In px: enough for a small code, and fast to read. */
const LONGEST_SIDE = 1500;

let canvas: HTMLCanvasElement | undefined;

function pixelsOf(picture: CanvasImageSource, size: Size) {
  canvas ??= document.createElement('canvas');
  Object.assign(canvas, fittingSize(size, LONGEST_SIDE, LONGEST_SIDE));
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  // Transparent parts would count as black.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return context.getImageData(0, 0, canvas.width, canvas.height);
}

/** Returns the text of the code; "" if there is none. */
export async function readCode(
  picture: CanvasImageSource,
  size: Size,
  kind: CodeKind,
): Promise<string> {
  const { decodeQR } = await import('./qrCode');
  const pixels = pixelsOf(picture, size);
  try {
    return decodeQR(pixels);
  } catch {
    if (kind === 'qr') return '';
  }
  const { readBarcode } = await import('./barcode');
  return readBarcode(pixels) ?? '';
}
