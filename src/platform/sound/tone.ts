// A short sound of the app that can be repeated and stopped.
import type { Tone } from './soundTypes';
import { forgive } from '../system/faults';

/** `source` is the result of `require`. The sound is loaded when it is first played. */
export function createTone(source: string | number): Tone {
  let sound: HTMLAudioElement | null = null;
  return {
    play(isRepeated = false) {
      sound ??= new Audio(String(source));
      sound.loop = isRepeated;
      sound.currentTime = 0;
      // Browsers refuse to play sounds before the first tap on the page.
      sound.play().catch(forgive('tone'));
    },
    stop: () => sound?.pause(),
  };
}
