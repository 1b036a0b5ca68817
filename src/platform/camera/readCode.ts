// Finds codes in what a browser shows or has loaded. Most browsers have no reader of their own.
import type { CodeKind } from './cameraTypes';

/** Enough for a small code, and quick. */
const LONGEST_SIDE = 1200;

let canvas: HTMLCanvasElement | undefined;

function pixelsOf(picture: CanvasImageSource, width: number, height: number) {
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  canvas ??= document.createElement('canvas');
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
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
  { width, height }: { width: number; height: number },
  kind: CodeKind,
): Promise<string> {
  const { decodeQR } = await import('./qrCode');
  const pixels = pixelsOf(picture, width, height);
  try {
    return decodeQR(pixels);
  } catch {
    if (kind === 'qr') return '';
  }
  const { readBarcode } = await import('./barcode');
  return readBarcode(pixels) ?? '';
}
