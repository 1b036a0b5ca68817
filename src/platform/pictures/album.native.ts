import { Album, Asset } from 'expo-media-library';

import { files } from '../files/files';

/** Takes a path of the file store or the address of a local file. */
export async function saveToAlbum(path: string, album?: string): Promise<void> {
  const address = files.address(path);
  // Without leave to look through the albums the file can still be saved beside them.
  const isInAlbum = album && (await saveInto(album, address).catch(() => false));
  if (!isInAlbum) await Asset.create(address);
}

/** Straight into the album: Android would keep a second copy of what is put there later. */
async function saveInto(name: string, address: string) {
  const album = await Album.get(name);
  if (album) await Asset.create(address, album);
  else await Album.create(name, [address]);
  return true;
}
