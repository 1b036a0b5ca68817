import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Times are in seconds. */
export interface VideoViewProps {
  uri: string;
  paused?: boolean;
  repeat?: boolean;
  muted?: boolean;
  rate?: number;
  volume?: number;
  startAt?: number;
  /** Picture that stands there until the first frame. */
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
  /** It can't be heard: something else is, or a browser waits for a touch. */
  onBlocked?(): void;
}

export interface VideoHandle {
  seek(time: number): void;
  /** Silent at once, also while the view still animates away. */
  stop(): void;
}
