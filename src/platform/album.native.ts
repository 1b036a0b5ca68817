import { Album, Asset } from 'expo-media-library';

import { files } from './files';

/** Takes a path of the file store or the address of a local file. */
export async function saveToAlbum(path: string, album?: string): Promise<void> {
  const asset = await Asset.create(files.address(path));
  // It is saved; that it stands in an album of its own is a nicety.
  if (album) await putInto(album, asset).catch(() => {});
}

async function putInto(name: string, asset: Asset) {
  const album = await Album.get(name);
  if (album) await album.add(asset);
  else await Album.create(name, [asset]);
}
