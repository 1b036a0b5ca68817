import Svg, { Path } from 'react-native-svg';

import { createDrawing } from './createDrawing';

export const Drawing = createDrawing(Svg, Path);
