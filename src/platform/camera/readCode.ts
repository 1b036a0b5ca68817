// Finds codes in what a browser shows or has loaded. Most browsers have no reader of their own.
import { fittingSize, type Size } from '@/utils/picture';

import type { CodeKind } from './cameraTypes';

/** Enough for a small code, and quick. */
const LONGEST_SIDE = 1200;

let canvas: HTMLCanvasElement | undefined;

function pixelsOf(picture: CanvasImageSource, size: Size) {
  canvas ??= document.createElement('canvas');
  Object.assign(canvas, fittingSize(size, LONGEST_SIDE, LONGEST_SIDE));
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  // Where a picture is clear it would count as black.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return context.getImageData(0, 0, canvas.width, canvas.height);
}

/** The text of a code, or "". */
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
