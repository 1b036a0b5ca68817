// Shared by all sounds on phones.
import {
  type AudioPlayer,
  type AudioSource,
  createAudioPlayer,
  setAudioModeAsync,
} from 'expo-audio';

import { isIos } from '../system/device';
import { isCallHeard } from './soundOwner';

/**
 * Sets the audio mode of an iPhone; during a call the call engine does so. Android needs no mode, and setting one would
 * turn on its loudspeaker.
 */
export async function prepareSound({ allowsRecording = false } = {}) {
  if (isIos && !isCallHeard())
    await setAudioModeAsync({ allowsRecording, playsInSilentMode: true });
}

/** Keeps the phone's audio session when the sound ends: another sound may already use it. */
export const openSound = (source: AudioSource, updateInterval?: number) =>
  createAudioPlayer(source, { updateInterval, keepAudioSessionActive: true });

/** Removes the sound: if it were only paused, it would continue when the user returns to the app. */
export function closeSound(sound: AudioPlayer) {
  sound.pause();
  sound.remove();
  sound.release();
}
