import { ImageZoomViewer } from './ImageZoomViewer';

/** Opens the gallery at the picture with the index `place`. Empty addresses are left out. */
export function showPictures(addresses: readonly string[], place: number) {
  const isPicture = (address: string) => address !== '';
  const before = addresses.slice(0, place).filter(isPicture).length;
  ImageZoomViewer.show(addresses.filter(isPicture), before, true);
}
