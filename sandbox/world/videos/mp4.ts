// Writes videos as MP4 files with one H.264 track and a constant frame rate. Also reads these files, to cut a video
// shorter.
interface Frame {
  /** Can be decoded without the frames before it. */
  isKey: boolean;
  bytes: Buffer;
}

export interface Video {
  width: number;
  height: number;
  /** Frames per second. */
  rate: number;
  /** The decoder's configuration: the content of the box "avcC". */
  config: Buffer;
  frames: readonly Frame[];
}

type Part = Buffer | string;

const bytesOf = (part: Part) => (typeof part === 'string' ? Buffer.from(part, 'latin1') : part);

/** Numbers with four bytes each. */
const words = (...values: number[]) =>
  Buffer.concat(
    values.map((value) => {
      const word = Buffer.alloc(4);
      word.writeUInt32BE(value);
      return word;
    }),
  );

/** MP4 files consist of boxes: length, name of four letters, content. */
function box(name: string, ...content: Part[]) {
  const body = Buffer.concat(content.map(bytesOf));
  return Buffer.concat([words(8 + body.length), bytesOf(name), body]);
}

/** 1 as a fixed-point number. */
const ONE = 0x10000;
/** Shows the video neither rotated nor scaled. */
const MATRIX = words(ONE, 0, 0, 0, ONE, 0, 0, 0, 0x40000000);
const HEAD = box('ftyp', 'isom', words(512), 'isomiso2avc1mp41');

export function writeVideo({ width, height, rate, config, frames }: Video) {
  const count = frames.length;
  const picture = Buffer.alloc(78);
  picture.writeUInt16BE(1, 6);
  picture.writeUInt16BE(width, 24);
  picture.writeUInt16BE(height, 26);
  picture.writeUInt32BE(72 * ONE, 28);
  picture.writeUInt32BE(72 * ONE, 32);
  picture.writeUInt16BE(1, 40);
  picture.writeInt32BE(0x0018ffff, 74);
  const keys = frames.flatMap(({ isKey }, index) => (isKey ? [index + 1] : []));

  /** The index is before the frames, so that a player can start at once. `start` is the position of the frames. */
  const index = (start: number) =>
    box(
      'moov',
      box(
        'mvhd',
        words(0, 0, 0, rate, count, ONE, 0x01000000, 0, 0),
        MATRIX,
        words(0, 0, 0, 0, 0, 0, 2),
      ),
      box(
        'trak',
        box(
          'tkhd',
          words(3, 0, 0, 1, 0, count, 0, 0, 0, 0),
          MATRIX,
          words(width * ONE, height * ONE),
        ),
        box(
          'mdia',
          box('mdhd', words(0, 0, 0, rate, count, 0x55c40000)),
          box('hdlr', words(0, 0), 'vide', words(0, 0, 0), 'video\0'),
          box(
            'minf',
            box('vmhd', words(1, 0, 0)),
            box('dinf', box('dref', words(0, 1), box('url ', words(1)))),
            box(
              'stbl',
              box('stsd', words(0, 1), box('avc1', picture, box('avcC', config))),
              box('stts', words(0, 1, count, 1)),
              box('stss', words(0, keys.length, ...keys)),
              box('stsc', words(0, 1, 1, count, 1)),
              box('stsz', words(0, 0, count, ...frames.map(({ bytes }) => bytes.length))),
              box('stco', words(0, 1, start)),
            ),
          ),
        ),
      ),
    );
  const start = HEAD.length + index(0).length + 8;
  return Buffer.concat([HEAD, index(start), box('mdat', ...frames.map(({ bytes }) => bytes))]);
}

/** Reads only files of `writeVideo`. */
export function readVideo(file: Buffer): Video {
  /** The content of a box. `path` names the boxes around it: "moov/trak". */
  const find = (path: string, within = file): Buffer => {
    const [name, ...rest] = path.split('/');
    let at = 0;
    while (within.toString('latin1', at + 4, at + 8) !== name) at += within.readUInt32BE(at);
    const content = within.subarray(at + 8, at + within.readUInt32BE(at));
    return rest.length ? find(rest.join('/'), content) : content;
  };
  const list = (content: Buffer, from: number) =>
    Array.from({ length: content.readUInt32BE(from) }, (_, index) =>
      content.readUInt32BE(from + 4 + 4 * index),
    );

  const track = find('moov/trak/mdia');
  const table = find('minf/stbl', track);
  const picture = find('stsd', table).subarray(16);
  const keys = new Set(list(find('stss', table), 4));
  let at = find('stco', table).readUInt32BE(8);
  return {
    width: picture.readUInt16BE(24),
    height: picture.readUInt16BE(26),
    rate: find('mdhd', track).readUInt32BE(12),
    config: find('avcC', picture.subarray(78)),
    frames: list(find('stsz', table), 8).map((length, index) => ({
      isKey: keys.has(index + 1),
      bytes: file.subarray(at, (at += length)),
    })),
  };
}
