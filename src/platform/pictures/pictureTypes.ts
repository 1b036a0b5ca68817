import type { ImageStyle, StyleProp } from 'react-native';

import type { Size } from '@/utils/picture';

/** An address, or the result of `require` for a picture of the app. */
export type PictureSource = { uri?: string; width?: number; height?: number } | number;

export interface PictureProps {
  source?: PictureSource | null;
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  style?: StyleProp<ImageStyle>;
  /** Fills its parent. In a browser there is no View around the picture then. */
  isFilling?: boolean;
  /** False: phones show the picture with React Native's own view, unless it is an SVG. */
  isFastImage?: boolean;
  blurRadius?: number;
  accessibilityLabel?: string;
  testID?: string;
  /** Receives the natural size. */
  onLoad?(size: Size): void;
  onError?(): void;
  /** Called after `onLoad` or `onError`. */
  onLoadEnd?(): void;
}
