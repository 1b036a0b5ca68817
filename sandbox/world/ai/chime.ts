// A short melody instead of a voice for spoken answers, as a WAV file.
const RATE = 8000;
const NOTES = [523.25, 659.25, 783.99, 659.25, 1046.5];
const NOTE_SECONDS = 0.4;

export const CHIME_SECONDS = NOTES.length * NOTE_SECONDS;

export function chime(): Buffer {
  const perNote = RATE * NOTE_SECONDS;
  const sound = Buffer.alloc(44 + NOTES.length * perNote * 2);
  const length = sound.length - 44;
  sound.write('RIFF', 0);
  sound.writeUInt32LE(36 + length, 4);
  sound.write('WAVEfmt ', 8);
  sound.writeUInt32LE(16, 16);
  sound.writeUInt16LE(1, 20);
  sound.writeUInt16LE(1, 22);
  sound.writeUInt32LE(RATE, 24);
  sound.writeUInt32LE(RATE * 2, 28);
  sound.writeUInt16LE(2, 32);
  sound.writeUInt16LE(16, 34);
  sound.write('data', 36);
  sound.writeUInt32LE(length, 40);
  NOTES.forEach((pitch, note) => {
    for (let at = 0; at < perNote; at++) {
      const fade = Math.exp((-4 * at) / perNote);
      const value = Math.sin((2 * Math.PI * pitch * at) / RATE) * fade * 9000;
      sound.writeInt16LE(Math.round(value), 44 + (note * perNote + at) * 2);
    }
  });
  return sound;
}
