import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio';

import { forgive } from '../system/faults';
import type { Tone } from './soundTypes';

export function createTone(source: string | number): Tone {
  let player: AudioPlayer | null = null;
  let left = 0;
  const begin = async () => {
    await setAudioModeAsync({ playsInSilentMode: true });
    await player!.seekTo(0);
    if (left > 0) player!.play();
  };
  const start = () => {
    begin().catch(forgive('sound'));
  };
  return {
    play(times = 1) {
      if (!player) {
        player = createAudioPlayer(source);
        player.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
          if (didJustFinish && --left > 0) start();
        });
      }
      left = times;
      start();
    },
    stop() {
      left = 0;
      player?.pause();
    },
  };
}
