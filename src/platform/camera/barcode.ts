// Reads Code 128 and EAN-13, the bar codes of parcels and goods, from the pixels of a picture.
interface Pixels {
  width: number;
  height: number;
  /** Red, green, blue and opacity of each pixel. */
  data: ArrayLike<number>;
}

/** Alternating widths of bars and gaps. The index in this list is the symbol's value. */
const SYMBOLS = (
  '212222 222122 222221 121223 121322 131222 122213 122312 132212 221213 221312 231212 112232 122132 ' +
  '122231 113222 123122 123221 223211 221132 221231 213212 223112 312131 311222 321122 321221 312212 ' +
  '322112 322211 212123 212321 232121 111323 131123 131321 112313 132113 132311 211313 231113 231311 ' +
  '112133 112331 132131 113123 113321 133121 313121 211331 231131 213113 213311 213131 311123 311321 ' +
  '331121 312113 312311 332111 314111 221411 431111 111224 111422 121124 121421 141122 141221 112214 ' +
  '112412 122114 122411 142112 142211 241211 221114 413111 241112 134111 111242 121142 121241 114212 ' +
  '124112 124211 411212 421112 421211 212141 214121 412121 111143 111341 131141 114113 114311 411113 ' +
  '411311 113141 114131 311141 411131 211412 211214 211232 233111'
)
  .split(' ')
  .map(toWidths);
const DIGITS = '3211 2221 2122 1411 1132 1231 1114 1312 1213 3112'.split(' ').map(toWidths);
const BOTH_WAYS = [...DIGITS, ...DIGITS.map((widths) => widths.slice().reverse())];
/**
 * The first digit of an EAN-13 is not printed: it follows from which of the digits 2 to 7 are printed backwards. This
 * list contains these patterns as bits, in the order of the first digit.
 */
const FIRST_DIGIT = [0, 11, 13, 14, 19, 25, 28, 21, 22, 26];

const START_A = 103;
const START_C = 105;
const STOP = 106;
const SET_C = 99;
const SET_B = 100;
const SET_A = 101;
const SHIFT = 98;

const STARTS = SYMBOLS.slice(START_A, STOP);

const ROWS = 24;
/** In modules: the largest average error of the widths in a symbol. */
const TOLERANCE = 0.4;

function toWidths(digits: string) {
  return [...digits].map(Number);
}

/** Returns the text if two rows of the picture contain the same text; otherwise null. */
export function readBarcode(pixels: Pixels): string | null {
  const seen = new Set<string>();
  for (let i = 0; i < ROWS; i++) {
    const row = Math.floor((pixels.height * (i + 0.5)) / ROWS);
    const runs = runsOf(lightOf(pixels, row));
    // The label may be upside down.
    for (const way of [runs, runs.slice().reverse()]) {
      const text = readCode128(way) ?? readEan13(way);
      if (text === null) continue;
      if (seen.has(text)) return text;
      seen.add(text);
    }
  }
  return null;
}

function lightOf({ width, data }: Pixels, row: number) {
  return Float32Array.from({ length: width }, (_, x) => {
    const at = (row * width + x) * 4;
    return data[at]! + 2 * data[at + 1]! + data[at + 2]!;
  });
}

/** Alternating lengths of light and dark, with light at both ends. Dark pixels are darker than their surroundings. */
function runsOf(light: Float32Array) {
  const reach = Math.max(8, light.length >> 4);
  const sums = new Float64Array(light.length + 1);
  light.forEach((value, x) => (sums[x + 1] = sums[x]! + value));

  const runs = [0];
  let isDark = false;
  light.forEach((value, x) => {
    const from = Math.max(0, x - reach);
    const to = Math.min(light.length, x + reach);
    const average = (sums[to]! - sums[from]!) / (to - from);
    if (value < average * 0.9 !== isDark) {
      isDark = !isDark;
      runs.push(0);
    }
    runs[runs.length - 1]! += 1;
  });
  if (isDark) runs.push(0);
  return runs;
}

/** The average difference, in modules, between these widths and the runs from `start` on. */
function distance(runs: number[], start: number, widths: number[]) {
  let length = 0;
  let modules = 0;
  widths.forEach((width, i) => {
    length += runs[start + i] ?? 0;
    modules += width;
  });
  const module = length / modules;
  const off = widths.reduce((sum, width, i) => {
    return sum + Math.abs((runs[start + i] ?? 0) / module - width);
  }, 0);
  return off / widths.length;
}

/** The index of the widths that fit best, or -1. */
function bestOf(runs: number[], start: number, candidates: number[][]) {
  let best = -1;
  let least = TOLERANCE;
  candidates.forEach((widths, index) => {
    const off = distance(runs, start, widths);
    if (off >= least) return;
    least = off;
    best = index;
  });
  return best;
}

function readCode128(runs: number[]) {
  for (let start = 1; start + 19 < runs.length; start += 2) {
    const first = bestOf(runs, start, STARTS);
    if (first < 0) continue;
    const values = [START_A + first];
    let value = bestOf(runs, start + 6, SYMBOLS);
    while (value >= 0 && value < START_A) {
      values.push(value);
      value = bestOf(runs, start + 6 * values.length, SYMBOLS);
    }
    const text = value === STOP ? textOf(values) : null;
    if (text) return text;
  }
  return null;
}

/** Returns null if the check value is wrong. */
function textOf(values: number[]) {
  const check = values.pop();
  const sum = values.reduce((total, value, place) => total + value * Math.max(1, place), 0);
  if (values.length < 2 || sum % 103 !== check) return null;

  let text = '';
  let set = values[0]! - START_A;
  let isShifted = false;
  for (const value of values.slice(1)) {
    const used = isShifted ? 1 - set : set;
    isShifted = false;
    if (used === START_C - START_A && value < 100) text += String(value).padStart(2, '0');
    else if (value < 96)
      text += String.fromCharCode(used === 0 && value > 63 ? value - 64 : value + 32);
    else if (value === SHIFT) isShifted = true;
    else if (value === SET_C) set = 2;
    else if (value === SET_B) set = 1;
    else if (value === SET_A) set = 0;
  }
  return text;
}

function readEan13(runs: number[]) {
  const GUARD = [1, 1, 1];
  const LENGTH = 59;
  for (let start = 1; start + LENGTH < runs.length; start += 2) {
    const module = (runs[start]! + runs[start + 1]! + runs[start + 2]!) / 3;
    const isFree = runs[start - 1]! > 5 * module;
    if (!isFree || distance(runs, start, GUARD) > TOLERANCE) continue;
    const left = Array.from({ length: 6 }, (_, i) => bestOf(runs, start + 3 + 4 * i, BOTH_WAYS));
    const right = Array.from({ length: 6 }, (_, i) => bestOf(runs, start + 32 + 4 * i, DIGITS));
    if (left.includes(-1) || right.includes(-1)) continue;
    const ways = left.reduce((bits, found) => bits * 2 + (found > 9 ? 1 : 0), 0);
    const digits = [FIRST_DIGIT.indexOf(ways), ...left.map((found) => found % 10), ...right];
    const sum = digits.reduce((total, digit, place) => total + digit * (place % 2 ? 3 : 1), 0);
    if (digits[0]! >= 0 && sum % 10 === 0) return digits.join('');
  }
  return null;
}
