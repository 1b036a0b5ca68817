import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { MadePicture } from '../pictures/pickerTypes';

/** QR codes alone, or bar codes as well. */
export type CodeKind = 'qr' | 'all';

export interface CameraHandle {
  takePicture(): Promise<MadePicture>;
}

/** The screen asks for the permission. */
export interface CameraViewProps {
  ref?: Ref<CameraHandle>;
  facing?: 'front' | 'back';
  /** 0 to 1. */
  zoom?: number;
  torch?: boolean;
  /** What `onCode` is told of. */
  codes?: CodeKind;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  onReady?(): void;
  /** The camera can't start. */
  onError?(): void;
  /** Called again and again while a code is seen. */
  onCode?(text: string): void;
}
