import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { readPng } from './png';
import { decodeQR } from './qrCode';

const pixelsOf = (name: string) => readPng(readFileSync(join(__dirname, 'testPictures', name)));

test('a code is read from a photo, and from a picture with a transparent background', () => {
  expect(decodeQR(pixelsOf('photo.png'))).toBe('https://orbelle.example/林晓雨');
  expect(decodeQR(pixelsOf('clear.png'))).toBe('https://orbelle.example/u/林晓雨?id=86620286');
});
