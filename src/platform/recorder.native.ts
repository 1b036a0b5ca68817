import {
  AudioModule,
  AudioQuality,
  type AudioRecorder,
  IOSOutputFormat,
  type RecordingOptions,
  setAudioModeAsync,
} from 'expo-audio';

import { isIos } from './device';
import { files } from './files';
import type { Recorder } from './soundTypes';

const kit = AudioModule;
const REPORT_EVERY = 100;
const extension = isIos ? 'm4a' : 'mp4';

const settings: Partial<RecordingOptions> = {
  extension: `.${extension}`,
  sampleRate: 44_100,
  numberOfChannels: isIos ? 2 : 1,
  bitRate: 64_000,
  ...(isIos
    ? { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.MEDIUM }
    : { outputFormat: 'mpeg4', audioEncoder: 'aac', audioSource: 'mic' }),
};

let device: AudioRecorder | null = null;
let finish: (() => Promise<void>) | null = null;

export const recorder: Recorder = {
  extension,

  async start(path, onProgress) {
    await recorder.stop().catch(() => {});
    const microphone = (device ??= new kit.AudioRecorder(settings));
    await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
    await microphone.prepareToRecordAsync();
    microphone.record();
    const timer = setInterval(
      () => onProgress({ currentPosition: microphone.getStatus().durationMillis }),
      REPORT_EVERY,
    );
    finish = async () => {
      clearInterval(timer);
      await microphone.stop();
      // While recording is allowed an iPhone plays through its earpiece.
      await setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true });
      if (!microphone.uri) throw new Error('nothing was recorded');
      await files.move(microphone.uri, path);
    };
  },

  async stop() {
    const end = finish;
    finish = null;
    await end?.();
  },
};
