// The microphone and the loudspeaker. Times are in ms.
export interface RecordingProgress {
  currentPosition: number;
}

export interface PlaybackProgress {
  currentPosition: number;
  /** Infinity while it is not known; equal to the position at the end. */
  duration: number;
}

export interface Recorder {
  /** What its files are called. */
  readonly extension: string;
  /** Resolves when the microphone is open. */
  start(path: string, onProgress: (progress: RecordingProgress) => void): Promise<Recording>;
}

export interface Recording {
  /** Resolves when the recording lies at its path, or is gone. */
  stop(isKept: boolean): Promise<void>;
}

export interface SoundPlayer {
  /** Resolves when the sound is to be heard; ends the sound before it. */
  play(address: string, onProgress: (progress: PlaybackProgress) => void): Promise<void>;
  stop(): void;
}

/** A short sound of the app. */
export interface Tone {
  /** From its start: once, or over and over until it is stopped. */
  play(isRepeated?: boolean): void;
  stop(): void;
}
