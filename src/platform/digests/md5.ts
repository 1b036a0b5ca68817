// MD5 signs every request, so it is part of the first load. A library would add other digests, which the first load
// does not need.
const START = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476] as const;
const TURNS = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
] as const;
const SINES = Array.from({ length: 64 }, (_, step) =>
  Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32),
);
const BLOCK = 64;

/** The message, followed by an end bit and, at the end of the last block, the message's length. */
function padded(message: Uint8Array) {
  const blocks = Math.floor((message.length + 8) / BLOCK) + 1;
  const bytes = new Uint8Array(blocks * BLOCK);
  bytes.set(message);
  bytes[message.length] = 0x80;
  const view = new DataView(bytes.buffer);
  view.setUint32(bytes.length - 8, message.length * 8, true);
  view.setUint32(bytes.length - 4, Math.floor(message.length / 2 ** 29), true);
  return view;
}

/** Returns the mixed value for a step, and the index of the block's word that the step uses. */
function mix(round: number, step: number, b: number, c: number, d: number): [number, number] {
  if (round === 0) return [(b & c) | (~b & d), step];
  if (round === 1) return [(d & b) | (~d & c), (5 * step + 1) % 16];
  if (round === 2) return [b ^ c ^ d, (3 * step + 5) % 16];
  return [c ^ (b | ~d), (7 * step) % 16];
}

export function md5Bytes(message: Uint8Array): Uint8Array {
  const data = padded(message);
  const state: number[] = [...START];
  for (let block = 0; block < data.byteLength; block += BLOCK) {
    let [a, b, c, d] = state as [number, number, number, number];
    for (let step = 0; step < 64; step++) {
      const round = step >> 4;
      const [mixed, word] = mix(round, step, b, c, d);
      const sum = (a + mixed + SINES[step]! + data.getUint32(block + 4 * word, true)) | 0;
      const turn = TURNS[round]![step & 3]!;
      [a, d, c, b] = [d, c, b, (b + ((sum << turn) | (sum >>> (32 - turn)))) | 0];
    }
    [a, b, c, d].forEach((part, place) => (state[place] = (state[place]! + part) | 0));
  }
  const digest = new DataView(new ArrayBuffer(16));
  state.forEach((part, place) => digest.setInt32(4 * place, part, true));
  return new Uint8Array(digest.buffer);
}
