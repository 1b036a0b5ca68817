import type { Size } from '@/utils/picture';

import type { Turn } from './pickerTypes';

/** A quarter turn swaps width and height. */
export const turnedSize = ({ width, height }: Size, turn: Turn): Size =>
  turn % 180 ? { width: height, height: width } : { width, height };
