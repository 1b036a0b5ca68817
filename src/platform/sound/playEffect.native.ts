import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';

/** Plays a short sound of the app, by what `require` gives for it. */
export async function playEffect(sound: string | number): Promise<void> {
  await setAudioModeAsync({ playsInSilentMode: true });
  const player = createAudioPlayer(sound);
  player.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
    if (didJustFinish) player.remove();
  });
  player.play();
}
