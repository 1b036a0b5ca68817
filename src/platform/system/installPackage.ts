import { saveToAlbum } from '../pictures/album';

/** A browser can only save the package as a download. */
export const installPackage = saveToAlbum;
