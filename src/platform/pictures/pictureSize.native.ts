import { Image } from 'react-native';

import { files } from '../files/files';
import type { PictureSize } from '../types';

export const pictureSize = (uri: string): Promise<PictureSize> => Image.getSize(files.address(uri));
