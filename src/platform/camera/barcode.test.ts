import { readBarcode } from './barcode';

/** Widths of bars and gaps as another program draws them. */
const CODES = {
  SF1234567890123:
    '2112142131131323111232211131413121311131231411222121412221223121312312122331112',
  'YT-88ab/77': '2112143121132133111221323112223112221211241214211132221131414131111112242331112',
  '6901234567892': '11131121123122222121411113211111123111141312121331122122111',
};

/** A label in bad light: module by module, with a shadow, grain and printed bars that have run wide. */
function photograph(widths: string, { module = 2.7, height = 60, isTurned = false } = {}) {
  const edges = [0];
  for (const width of widths) edges.push(edges.at(-1)! + Number(width));
  const margin = 12;
  const width = Math.ceil((edges.at(-1)! + 2 * margin) * module);
  const data = new Uint8ClampedArray(width * height * 4);
  let grain = 7;
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (isTurned ? width - 1 - x : x) / module - margin;
      const run = edges.findLastIndex((edge) => edge - 0.08 <= at);
      const isBar = at < edges.at(-1)! && run >= 0 && run % 2 === 0;
      grain = (grain * 16807) % 2147483647;
      const light = (isBar ? 60 : 190) - (70 * x) / width + (grain % 24);
      data.set([light, light, light, 255], (y * width + x) * 4);
    }
  }
  return { width, height, data };
}

test.each(Object.entries(CODES))('%s is read, also upside down', (text, widths) => {
  expect(readBarcode(photograph(widths))).toBe(text);
  expect(readBarcode(photograph(widths, { isTurned: true, module: 4 }))).toBe(text);
});

test('a damaged code is not guessed', () => {
  const widths = CODES.SF1234567890123;
  const damaged = widths.slice(0, 24) + '131321' + widths.slice(30);
  expect(readBarcode(photograph(damaged))).toBeNull();
  expect(readBarcode(photograph('1111'))).toBeNull();
});
