import { saveToAlbum } from '../pictures/album';

/** A browser can only put the package among the user's downloads. */
export const installPackage = saveToAlbum;
