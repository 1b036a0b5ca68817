import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio';

import type { SoundPlayer } from './soundTypes';

/** Voices come from stores that tell their type only to those who ask so. */
const HEADERS = { 'Content-Type': 'application/octet-stream' };
const REPORT_EVERY = 100;

let loudspeaker: AudioPlayer | null = null;
let subscription: { remove(): void } | null = null;
/** Rises with every start and stop. */
let turn = 0;

export const player: SoundPlayer = {
  async play(address, onProgress) {
    player.stop();
    const own = turn;
    await setAudioModeAsync({ playsInSilentMode: true });
    // Stopped meanwhile, or another sound has taken over.
    if (own !== turn) throw new Error('stopped');
    const sound = (loudspeaker ??= createAudioPlayer(null, { updateInterval: REPORT_EVERY }));
    const isRemote = /^https?:/.test(address);
    await new Promise<void>((resolve, reject) => {
      let isHeard = false;
      subscription = sound.addListener('playbackStatusUpdate', (status) => {
        if (status.error) reject(new Error(status.error));
        // The sound before this one may still report its end.
        isHeard ||= status.playing;
        if (!isHeard) return;
        resolve();
        const currentPosition = status.currentTime * 1000;
        const duration = status.duration * 1000 || Infinity;
        // A sound whose rest can't be had is over as well.
        const isOver = status.didJustFinish || status.error;
        onProgress({ currentPosition, duration: isOver ? currentPosition : duration });
      });
      sound.replace(isRemote ? { uri: address, headers: HEADERS } : { uri: address });
      sound.play();
    });
  },

  stop() {
    turn++;
    subscription?.remove();
    subscription = null;
    loudspeaker?.pause();
  },
};
