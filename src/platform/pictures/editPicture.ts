// Turns, crops and shrinks pictures.
import { fittingSize } from '@/utils/picture';

import type { EditOptions, MadePicture } from './pickerTypes';
import { turnedSize } from './turnedSize';

const QUALITY = 0.8;

export async function editPicture(uri: string, options: EditOptions = {}): Promise<MadePicture> {
  const picture = await createImageBitmap(await (await fetch(uri)).blob());
  const { turn = 0 } = options;
  const turned = turnedSize(picture, turn);
  const { crop = { x: 0, y: 0, ...turned } } = options;
  const size = options.size ?? fittingSize(crop, options.maxWidth, options.maxHeight);
  const canvas = document.createElement('canvas');
  Object.assign(canvas, size);
  const context = canvas.getContext('2d')!;
  context.imageSmoothingQuality = 'high';
  if (!options.isPng) {
    // In a JPEG transparent parts would turn black.
    context.fillStyle = '#fff';
    context.fillRect(0, 0, size.width, size.height);
  }
  context.scale(size.width / crop.width, size.height / crop.height);
  context.translate(turned.width / 2 - crop.x, turned.height / 2 - crop.y);
  context.rotate((turn * Math.PI) / 180);
  context.drawImage(picture, -picture.width / 2, -picture.height / 2);
  picture.close();
  const blob = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, options.isPng ? 'image/png' : 'image/jpeg', options.quality ?? QUALITY),
  );
  if (!blob) throw new Error('The picture is too large');
  return { uri: URL.createObjectURL(blob), ...size };
}
