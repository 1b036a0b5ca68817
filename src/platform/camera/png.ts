// Reads the pixels of a PNG file. Phones provide pictures only as files.
import { unzlibSync } from 'fflate';

export interface PngPixels {
  width: number;
  height: number;
  /** Red, green and blue of each pixel. */
  data: Uint8Array;
}

const PIXEL_DATA = 0x49444154;
/** Bytes per pixel for the colour types RGB and RGBA. Phones write no others. */
const PIXEL_SIZES: Partial<Record<number, number>> = { 2: 3, 6: 4 };

export function readPng(file: Uint8Array): PngPixels {
  const view = new DataView(file.buffer, file.byteOffset, file.byteLength);
  const [width, height] = [view.getUint32(16), view.getUint32(20)];
  const [depth, kind, isInterlaced] = [view.getUint8(24), view.getUint8(25), view.getUint8(28)];
  const size = PIXEL_SIZES[kind];
  if (!size || depth !== 8 || isInterlaced) throw new Error('unknown kind of PNG');

  const lines = unzlibSync(joinParts(view, file), {
    out: new Uint8Array(height * (width * size + 1)),
  });
  const pixels = unfilter(lines, width * size, size);
  return { width, height, data: size === 3 ? pixels : layOnWhite(pixels) };
}

function joinParts(view: DataView, file: Uint8Array) {
  const joined = new Uint8Array(file.length);
  let length = 0;
  for (let at = 8; at + 12 <= file.length; at += view.getUint32(at) + 12) {
    if (view.getUint32(at + 4) !== PIXEL_DATA) continue;
    const part = file.subarray(at + 8, at + 8 + view.getUint32(at));
    joined.set(part, length);
    length += part.length;
  }
  return joined.subarray(0, length);
}

/** The bytes of a line are stored as differences from neighbours. The first byte says which neighbours these are. */
function unfilter(lines: Uint8Array, lineSize: number, pixelSize: number) {
  const bytes = new Uint8Array(lines.length - lines.length / (lineSize + 1));
  for (let from = 0, to = 0; from < lines.length;) {
    const filter = lines[from++]!;
    const start = to;
    for (; to < start + lineSize; to++) {
      const left = to - start < pixelSize ? 0 : bytes[to - pixelSize]!;
      const above = start ? bytes[to - lineSize]! : 0;
      let expected = 0;
      if (filter === 1) expected = left;
      else if (filter === 2) expected = above;
      else if (filter === 3) expected = (left + above) >> 1;
      else if (filter === 4) {
        const corner = start && to - start >= pixelSize ? bytes[to - lineSize - pixelSize]! : 0;
        expected = nearest(left, above, corner);
      }
      bytes[to] = lines[from++]! + expected;
    }
  }
  return bytes;
}

/** The neighbour that is nearest to left + above - corner. */
function nearest(left: number, above: number, corner: number) {
  const fromLeft = Math.abs(above - corner);
  const fromAbove = Math.abs(left - corner);
  const fromCorner = Math.abs(left + above - 2 * corner);
  if (fromLeft <= fromAbove && fromLeft <= fromCorner) return left;
  return fromAbove <= fromCorner ? above : corner;
}

/** Transparent parts would count as black. */
function layOnWhite(pixels: Uint8Array) {
  const colours = new Uint8Array((pixels.length / 4) * 3);
  for (let from = 0, to = 0; from < pixels.length; from += 4) {
    const opacity = pixels[from + 3]! / 255;
    for (let i = 0; i < 3; i++) colours[to++] = 255 - (255 - pixels[from + i]!) * opacity;
  }
  return colours;
}
