import type { StyleProp, TextStyle } from 'react-native';

import type { PictureSize } from '../types';

export interface Shape {
  /** SVG path text. */
  path: string;
  fill?: string;
  stroke?: string;
  /** Of the stroke. */
  width?: number;
}

export interface DrawingProps {
  shapes: readonly Shape[];
  /** Side of the square on which is drawn; without it, the whole of the parent. */
  size?: number;
  /** The measures for which the shapes were made, when they are to fit into others. */
  board?: PictureSize;
}

export interface MiddleCutTextProps {
  style?: StyleProp<TextStyle>;
  children: string;
}
