import { Image } from 'react-native';

import type { PictureSize } from './types';

export const pictureSize = (uri: string): Promise<PictureSize> => Image.getSize(uri);
