// A short sound of the app that can be repeated and broken off.
import type { Tone } from './soundTypes';

/** Takes what `require` gives for the sound, which is loaded when it is first heard. */
export function createTone(source: string | number): Tone {
  let sound: HTMLAudioElement | null = null;
  let left = 0;
  const start = () => {
    // Before the first tap of a page the browser keeps it silent.
    sound!.play().catch(() => {});
  };
  return {
    play(times = 1) {
      if (!sound) {
        sound = new Audio(String(source));
        sound.onended = () => {
          if (--left > 0) start();
        };
      }
      left = times;
      sound.currentTime = 0;
      start();
    },
    stop() {
      left = 0;
      sound?.pause();
    },
  };
}
