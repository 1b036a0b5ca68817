import { RNImagePicker } from '@/components/media/RNImagePicker';

/** Enough for any screen, and for the small print of a licence. */
export const PICTURE_SIZE = { maxWidth: 2000, maxHeight: 2000 } as const;

/** `onStored` gets the picture's address in the store, and the file on the phone, which can be shown at once. */
export const uploadPicture = (onStored: (path: string, local: string) => void) =>
  RNImagePicker.upload((path, { source }) => onStored(path, source.uri), {
    config: { path: 'mall' },
    other: PICTURE_SIZE,
  });
