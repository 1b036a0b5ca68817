import { ImageZoomViewer } from './ImageZoomViewer';

/** The gallery of the pictures that have an address. It begins with the one at this place among all. */
export function showPictures(addresses: readonly string[], place: number) {
  const isPicture = (address: string) => address !== '';
  const before = addresses.slice(0, place).filter(isPicture).length;
  ImageZoomViewer.show(addresses.filter(isPicture), before, true);
}
