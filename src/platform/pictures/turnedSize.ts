import type { Turn } from './pickerTypes';
import type { PictureSize } from '../types';

/** A picture that was turned on its side has changed its width for its height. */
export const turnedSize = ({ width, height }: PictureSize, turn: Turn): PictureSize =>
  turn % 180 ? { width: height, height: width } : { width, height };
