import { RNImagePicker } from '@/components/media/RNImagePicker';

/** Enough for any screen, and for the small print of a licence. */
export const PICTURE_SIZE = { maxWidth: 2000, maxHeight: 2000 } as const;

/** Gives the place of a picked picture in the store, and its place on the phone, where it can be seen at once. */
export const uploadPicture = (onStored: (path: string, local: string) => void) =>
  RNImagePicker.upload((path, { source }) => onStored(path, source.uri), {
    config: { path: 'mall' },
    other: PICTURE_SIZE,
  });
