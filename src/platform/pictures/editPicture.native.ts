import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

import { files } from '../files/files';
import type { EditOptions, MadePicture } from './pickerTypes';
import { pictureSize } from './pictureSize';
import { turnedSize } from './turnedSize';

const QUALITY = 0.8;

export async function editPicture(uri: string, options: EditOptions = {}): Promise<MadePicture> {
  const { turn = 0, crop, size, maxWidth = Infinity, maxHeight = Infinity } = options;
  const { quality = QUALITY, isPng } = options;
  const { width, height } = crop ?? turnedSize(await pictureSize(uri), turn);
  const work = ImageManipulator.manipulate(files.address(uri));
  if (turn) work.rotate(turn);
  if (crop) work.crop({ originX: crop.x, originY: crop.y, width, height });
  // With only one side given, `resize` keeps the proportions.
  if (size) work.resize(size);
  else if (width / maxWidth > Math.max(1, height / maxHeight)) work.resize({ width: maxWidth });
  else if (height > maxHeight) work.resize({ height: maxHeight });
  const picture = await work.renderAsync();
  const format = isPng ? SaveFormat.PNG : SaveFormat.JPEG;
  try {
    const made = await picture.saveAsync({ format, compress: quality });
    return { uri: made.uri, width: made.width, height: made.height };
  } finally {
    // A photo takes 50 MB of memory, so several would soon fill it.
    picture.release();
    work.release();
  }
}
