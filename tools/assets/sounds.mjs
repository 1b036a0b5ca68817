// Creates the short sounds of calls and red packets. Run `npm run sounds` after a change, and commit the sounds.
import { Buffer } from 'node:buffer';
import { writeFileSync } from 'node:fs';
import { resolve } from 'node:path';

const RATE = 11_025;
const HEADER = 44;

/** Notes: [start in s, length in s, pitches in Hz, how fast it fades]. */
const SOUNDS = {
  tel: {
    length: 4,
    notes: [0, 0.2, 0.4, 1.1, 1.3, 1.5].map((start, place) => [
      start,
      0.5,
      [place % 3 === 1 ? 784 : 659, 1319],
      7,
    ]),
  },
  busy: { length: 2, notes: [0, 0.7, 1.4].map((start) => [start, 0.35, [450], 0.5]) },
  stop: {
    length: 0.6,
    notes: [
      [0, 0.25, [523], 8],
      [0.18, 0.4, [392], 8],
    ],
  },
  redpack: {
    length: 1.2,
    notes: [988, 1319, 1568, 2093].map((pitch, place) => [
      place * 0.08,
      1,
      [pitch, pitch * 2.01],
      6,
    ]),
  },
};

function levelAt(time, notes) {
  let level = 0;
  for (const [start, length, pitches, fading] of notes) {
    const age = time - start;
    if (age < 0 || age > length) continue;
    const edge = Math.min(1, age / 0.008, (length - age) / 0.02);
    for (const [place, pitch] of pitches.entries()) {
      const strength = 0.4 / (place + 1);
      level += Math.sin(2 * Math.PI * pitch * age) * Math.exp(-fading * age) * edge * strength;
    }
  }
  return Math.max(-1, Math.min(1, level));
}

for (const [name, { length, notes }] of Object.entries(SOUNDS)) {
  const count = Math.round(length * RATE);
  const wav = Buffer.alloc(HEADER + count);
  wav.write('RIFF', 0);
  wav.writeUInt32LE(36 + count, 4);
  wav.write('WAVEfmt ', 8);
  wav.writeUInt32LE(16, 16);
  wav.writeUInt16LE(1, 20);
  wav.writeUInt16LE(1, 22);
  wav.writeUInt32LE(RATE, 24);
  wav.writeUInt32LE(RATE, 28);
  wav.writeUInt16LE(1, 32);
  wav.writeUInt16LE(8, 34);
  wav.write('data', 36);
  wav.writeUInt32LE(count, 40);
  for (let i = 0; i < count; i++) {
    wav[HEADER + i] = Math.round(128 + 120 * levelAt(i / RATE, notes));
  }
  writeFileSync(resolve(import.meta.dirname, `../../src/assets/sounds/${name}.wav`), wav);
}
