import type { Size } from '@/utils/picture';

import { files } from '../files/files';

/** The natural size of a picture by its address; rejects when it can't be read. */
export function pictureSize(uri: string): Promise<Size> {
  return new Promise((resolve, reject) => {
    const picture = new Image();
    picture.onload = () => resolve({ width: picture.naturalWidth, height: picture.naturalHeight });
    picture.onerror = () => reject(new Error('no picture'));
    picture.src = files.address(uri);
  });
}
