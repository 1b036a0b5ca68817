// Draws all pictures of the sandbox. An address always shows the same picture.
import { type Call, Reply } from '../../server/protocol';
import { worldPart } from '../../server/world';

import { drawAvatar } from './avatar';
import { drawBank } from './bank';
import { drawGoods } from './goods';
import { type Chance, createChance } from './paint';
import { drawCode, drawLicence } from './papers';
import { drawPay } from './pay';
import { drawPoster } from './poster';
import { drawBanner, drawPost, drawShop } from './scenes';
import { drawService } from './service';
import { drawSticker } from './sticker';
import { drawTile } from './tile';

type Draw = (chance: Chance, motif: string, text: string) => string;

/** The size of each kind's canvas. A picture with other proportions shows the middle of it. */
const KINDS = {
  avatar: { width: 200, height: 200, draw: drawAvatar },
  goods: { width: 400, height: 400, draw: drawGoods },
  shop: { width: 600, height: 400, draw: drawShop },
  post: { width: 600, height: 600, draw: drawPost },
  banner: { width: 750, height: 320, draw: drawBanner },
  bank: { width: 80, height: 80, draw: drawBank },
  pay: { width: 80, height: 80, draw: drawPay },
  licence: { width: 600, height: 420, draw: drawLicence },
  code: { width: 600, height: 600, draw: drawCode },
  poster: { width: 918, height: 1344, draw: drawPoster },
  service: { width: 614, height: 823, draw: drawService },
  sticker: { width: 200, height: 200, draw: drawSticker },
  tile: { width: 80, height: 80, draw: drawTile },
} satisfies Record<string, { width: number; height: number; draw: Draw }>;

const KEPT = { 'Cache-Control': 'public, max-age=86400' };

export type PictureKind = keyof typeof KINDS;

interface PictureSettings {
  width?: number;
  height?: number;
  /** The text in the picture, for example on a banner. */
  text?: string;
}

/**
 * The address of a picture. The seed can begin with a motif: "teapot-12" is always a teapot. The app reads the size from
 * the address, before it loads the picture.
 */
export function picture(kind: PictureKind, seed: string, settings: PictureSettings = {}) {
  const { width = KINDS[kind].width, height = KINDS[kind].height, text } = settings;
  const words = text ? `&text=${encodeURIComponent(text)}` : '';
  return `/picture/${kind}/${encodeURIComponent(seed)}.svg?s=${width}-${height}${words}`;
}

/** Another address for the same picture, so that the app has to load it again. */
export const copyOf = (address: string, copy: number) =>
  copy ? `${address}&copy=${copy}` : address;

/** JPEG photos that replace all drawings, for measurements: phones decode photos in another way than drawings. */
export const photographs = worldPart<Buffer[]>(() => []);

export function answerPicture({ request, field }: Call): Reply {
  if (photographs().length) return answerPhotograph(request.url!);
  const [, kind = '', seed = ''] = /^\/picture\/(\w+)\/([^/?]*)\.svg/.exec(request.url!) ?? [];
  if (!Object.hasOwn(KINDS, kind)) return new Reply('', 'text/plain', 404);
  const { draw, ...canvas } = KINDS[kind as PictureKind];
  const [, width = canvas.width, height = canvas.height] = /^(\d+)-(\d+)/.exec(field('s')) ?? [];
  const name = decodeURIComponent(seed);
  const drawing = (draw as Draw)(createChance(name), name.replace(/-.*/, ''), field('text'));
  const markup =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ` +
    `viewBox="0 0 ${canvas.width} ${canvas.height}" preserveAspectRatio="xMidYMid slice">${drawing}</svg>`;
  return new Reply(markup, 'image/svg+xml', 200, KEPT);
}

function answerPhotograph(address: string) {
  const all = photographs();
  const number = [...address].reduce(
    (sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 65_521,
    0,
  );
  return new Reply(all[number % all.length]!, 'image/jpeg', 200, KEPT);
}
