// What all sounds of a phone share; browsers need none of it.
import {
  type AudioPlayer,
  type AudioSource,
  createAudioPlayer,
  setAudioModeAsync,
} from 'expo-audio';

import { isIos } from '../system/device';
import { isCallHeard } from './soundOwner';

/**
 * An iPhone has to be told what the app does with its sound; during a call the engine tells it. An Android phone needs
 * no word, and each would turn its loudspeaker on.
 */
export async function prepareSound({ allowsRecording = false } = {}) {
  if (isIos && !isCallHeard())
    await setAudioModeAsync({ allowsRecording, playsInSilentMode: true });
}

/** When it falls silent the phone's sound may already be another's, so it doesn't end that. */
export const openSound = (source: AudioSource, updateInterval?: number) =>
  createAudioPlayer(source, { updateInterval, keepAudioSessionActive: true });

/** For good: a sound that is only paused would go on by itself when the app comes back to the front. */
export function closeSound(sound: AudioPlayer) {
  sound.pause();
  sound.remove();
  sound.release();
}
