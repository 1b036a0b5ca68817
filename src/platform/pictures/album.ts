// A browser has no photo album: the picture is saved as a download.
import { fileNameOf } from '@/utils/file';

import { files } from '../files/files';

const RELEASE_AFTER = 60_000;

/** Takes a path of the file store or any address. */
export async function saveToAlbum(path: string, _album?: string): Promise<void> {
  // A plain link to another host would open the file instead of saving it.
  const blob = await (await fetch(files.address(path))).blob();
  const link = document.createElement('a');
  link.href = URL.createObjectURL(blob);
  link.download = fileNameOf(path);
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), RELEASE_AFTER);
}
