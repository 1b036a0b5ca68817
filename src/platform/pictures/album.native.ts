import { Album, Asset } from 'expo-media-library';

import { files } from '../files/files';

/** Takes a path of the file store or the address of a local file. */
export async function saveToAlbum(path: string, album?: string): Promise<void> {
  const address = files.address(path);
  // Without the permission to read albums, the file can still be saved outside of them.
  const isInAlbum = album && (await saveInto(album, address).catch(() => false));
  if (!isInAlbum) await Asset.create(address);
}

/** Creates the file directly in the album: adding it later would leave a second copy on Android. */
async function saveInto(name: string, address: string) {
  const album = await Album.get(name);
  if (album) await Asset.create(address, album);
  else await Album.create(name, [address]);
  return true;
}
