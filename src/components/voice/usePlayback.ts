// Starts and stops one of the sounds of a screen.
import { useEffect, useState } from 'react';

import { AudioPlayer } from './AudioPlayer';

/** `find` gives the path or address of the sound, fetching it first where it must; "" when there is none. */
export function usePlayback(find: () => Promise<string>) {
  const [isPlaying, setPlaying] = useState(false);
  useEffect(() => AudioPlayer.onStop(() => setPlaying(false)), []);

  async function toggle() {
    if (isPlaying) {
      await AudioPlayer.stop();
      return;
    }
    let isWanted = true;
    const stopListening = AudioPlayer.onStop(() => (isWanted = false));
    const sound = await find().finally(stopListening);
    // Another sound has started meanwhile, or the user has left.
    if (!sound || !isWanted) return;
    await AudioPlayer.play(
      sound,
      ({ currentPosition, duration }) => {
        if (currentPosition >= duration) void AudioPlayer.stop();
        else setPlaying(true);
      },
      () => setPlaying(false),
    );
  }
  return { isPlaying, toggle };
}
