import { closeSound, openSound, prepareSound } from './phoneSound';
import { isCallHeard, isSoundTaken } from './soundOwner';

/** Plays a short sound of the app, except during a call. `sound` is the result of `require`. */
export async function playEffect(sound: string | number): Promise<void> {
  if (isCallHeard()) return;
  // A voice message or a video keeps its audio mode, and is still heard on a silent iPhone.
  if (!isSoundTaken()) await prepareSound({ playsInSilentMode: false });
  const player = openSound(sound);
  player.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
    if (didJustFinish) closeSound(player);
  });
  player.play();
}
