import type { Size } from '@/utils/picture';

import type { Turn } from './pickerTypes';

/** A picture that was turned on its side has changed its width for its height. */
export const turnedSize = ({ width, height }: Size, turn: Turn): Size =>
  turn % 180 ? { width: height, height: width } : { width, height };
