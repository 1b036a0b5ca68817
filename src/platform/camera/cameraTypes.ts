import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { MadePicture } from '../pictures/pickerTypes';

/** Only QR codes, or also bar codes. */
export type CodeKind = 'qr' | 'all';

export interface CameraHandle {
  takePicture(): Promise<MadePicture>;
}

/** The screen must request the camera permission first. */
export interface CameraViewProps {
  ref?: Ref<CameraHandle>;
  facing?: 'front' | 'back';
  /** 0 to 1. */
  zoom?: number;
  torch?: boolean;
  /** The kinds of codes that `onCode` receives. */
  codes?: CodeKind;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  onReady?(): void;
  /** Called if the camera can't start. */
  onError?(): void;
  /** Called repeatedly while a code is visible. */
  onCode?(text: string): void;
}
