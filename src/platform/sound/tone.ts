// A short sound of the app that can be repeated and broken off.
import type { Tone } from './soundTypes';
import { forgive } from '../system/faults';

/** Takes what `require` gives for the sound, which is loaded when it is first heard. */
export function createTone(source: string | number): Tone {
  let sound: HTMLAudioElement | null = null;
  return {
    play(isRepeated = false) {
      sound ??= new Audio(String(source));
      sound.loop = isRepeated;
      sound.currentTime = 0;
      // Before the first tap of a page the browser keeps it silent.
      sound.play().catch(forgive('tone'));
    },
    stop: () => sound?.pause(),
  };
}
