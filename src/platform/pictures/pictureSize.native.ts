import { Image } from 'react-native';

import type { Size } from '@/utils/picture';

import { files } from '../files/files';

export const pictureSize = (uri: string): Promise<Size> => Image.getSize(files.address(uri));
