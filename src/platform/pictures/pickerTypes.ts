import type { Size } from '@/utils/picture';

export interface PickerOptions {
  mediaType?: 'photo' | 'video' | 'mixed';
  /** The most items; 0 for any number. */
  selectionLimit?: number;
  /** Larger pictures are shrunk to fit. */
  maxWidth?: number;
  maxHeight?: number;
  /** 0 to 1. */
  quality?: number;
  videoQuality?: 'low' | 'medium' | 'high';
  /** Keeps a shot in the photo album as well. */
  saveToPhotos?: boolean;
}

export interface PickedAsset {
  uri: string;
  width: number;
  height: number;
  /** Mime type. */
  type: string;
  fileName?: string;
  /** In bytes. */
  fileSize?: number;
  /** In seconds, of a video. */
  duration?: number;
}

export interface PickerAnswer {
  didCancel?: boolean;
  errorMessage?: string;
  assets?: PickedAsset[];
}

export interface PicturePicker {
  fromLibrary(options: PickerOptions): Promise<PickerAnswer>;
  /** The user has been asked for the camera. */
  fromCamera(options: PickerOptions): Promise<PickerAnswer>;
}

/** A part of a picture, in its own pixels. */
export interface CropArea extends Size {
  x: number;
  y: number;
}

export interface MadePicture extends Size {
  uri: string;
}

/** Degrees, clockwise. */
export type Turn = 0 | 90 | 180 | 270;

export interface EditOptions {
  /** Comes before all else: the part to cut counts in the turned picture. */
  turn?: Turn;
  /** Cut first, then shrunk. */
  crop?: CropArea;
  maxWidth?: number;
  maxHeight?: number;
  /** Exactly this size, whatever was cut. */
  size?: Size;
  /** 0 to 1. */
  quality?: number;
  /** Keeps what is clear clear; the file is larger. */
  isPng?: boolean;
}
