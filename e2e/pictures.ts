// Pictures and a video for the phone's album.
import { readFileSync } from 'node:fs';
import { crc32, deflateSync } from 'node:zlib';

import { encodeQR } from 'qr';

export interface AlbumFile {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

export const film: AlbumFile = {
  name: 'film.mp4',
  mimeType: 'video/mp4',
  buffer: readFileSync('sandbox/world/videos/intro.mp4'),
};

const SIGNATURE = Buffer.from('\x89PNG\r\n\x1a\n', 'latin1');

/** A picture of a QR code. */
export const codeOf = (text: string): AlbumFile => ({
  name: 'code.svg',
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(encodeQR(text, 'svg').replace('<svg ', '<svg width="400" height="400" ')),
});

/** A PNG of one colour, such as "ff8800". */
export function picture(color: string, width = 600, height = 400): AlbumFile {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  // Bit depth 1, colour type 3: each pixel is one bit, an index into the palette.
  header.set([1, 3], 8);
  const rows = Buffer.alloc((1 + Math.ceil(width / 8)) * height);
  const buffer = Buffer.concat([
    SIGNATURE,
    part('IHDR', header),
    part('PLTE', Buffer.from(color, 'hex')),
    part('IDAT', deflateSync(rows)),
    part('IEND', Buffer.alloc(0)),
  ]);
  return { name: `${color}.png`, mimeType: 'image/png', buffer };
}

function part(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type), data]);
  const [length, check] = [Buffer.alloc(4), Buffer.alloc(4)];
  length.writeUInt32BE(data.length);
  check.writeUInt32BE(crc32(body));
  return Buffer.concat([length, body, check]);
}
