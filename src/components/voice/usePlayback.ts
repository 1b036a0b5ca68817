// Plays and stops a sound, such as a voice message in a chat.
import { useEffect, useState } from 'react';

import { AudioPlayer } from './AudioPlayer';

/** `findSound` returns the path or address of the sound, after a download if necessary, or "". */
export function usePlayback(findSound: () => Promise<string>) {
  const [isPlaying, setPlaying] = useState(false);
  useEffect(() => AudioPlayer.onStop(() => setPlaying(false)), []);

  async function toggle() {
    if (isPlaying) {
      await AudioPlayer.stop();
      return;
    }
    let isWanted = true;
    const stopListening = AudioPlayer.onStop(() => (isWanted = false));
    const sound = await findSound().finally(stopListening);
    // Another sound has started during the download, or the user has left the screen.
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
