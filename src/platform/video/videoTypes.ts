import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** In px: the longer side of a video's preview picture. */
export const PREVIEW_SIDE = 480;

/** Times are in seconds. */
export interface VideoViewProps {
  uri: string;
  paused?: boolean;
  repeat?: boolean;
  muted?: boolean;
  rate?: number;
  volume?: number;
  startAt?: number;
  /** Picture that is shown until the first frame. */
  poster?: string;
  /** Shows the whole picture, or fills the view with it. */
  fit?: 'contain' | 'cover';
  style?: StyleProp<ViewStyle>;
  ref?: Ref<VideoHandle>;
  onLoad?(duration: number): void;
  onProgress?(time: number): void;
  onBuffer?(isBuffering: boolean): void;
  onEnd?(): void;
  onError?(): void;
  /**
   * The video has stopped or can't start: another sound has priority, the user has left the app on a phone, or the
   * browser requires a touch first.
   */
  onBlocked?(): void;
}

export interface VideoHandle {
  seek(time: number): void;
  /** Silences the video at once, even before its view has closed. */
  stop(): void;
}
