// Fetches a new version of the app and hands it over. A browser can only put the package among the user's downloads.
import { saveToAlbum } from './album';
import { files } from './files';
import type { Installer } from './installerTypes';

export const installer: Installer = {
  async download(url, fileName) {
    const path = `${files.cacheFolder}/${fileName}`;
    const { status } = await files.download(url, path);
    if (status !== 200) throw new Error(`Status ${status}`);
    return path;
  },
  install: saveToAlbum,
};
