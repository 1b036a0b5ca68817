import type { SoundPlayer } from './soundTypes';

let loudspeaker: HTMLAudioElement | null = null;

export const player: SoundPlayer = {
  async play(address, onProgress) {
    const sound = (loudspeaker ??= new Audio());
    const report = () => {
      const currentPosition = sound.currentTime * 1000;
      const isLengthKnown = Number.isFinite(sound.duration);
      const duration = isLengthKnown ? sound.duration * 1000 : Infinity;
      onProgress({ currentPosition, duration: sound.ended ? currentPosition : duration });
    };
    sound.ontimeupdate = report;
    sound.onended = report;
    sound.src = address;
    await sound.play();
    report();
  },

  stop() {
    if (!loudspeaker) return;
    loudspeaker.ontimeupdate = null;
    loudspeaker.onended = null;
    loudspeaker.pause();
  },
};
