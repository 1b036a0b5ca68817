// Turns a user's photo into a picture in another style, or into the face of a figure.
import { drawAvatar } from '../pictures/avatar';
import { createChance } from '../pictures/paint';

import { inLook, LOOKS } from './looks';

/** The side of the canvas for photos, and of the canvas for figures. */
const PHOTO_SIDE = 600;
const FIGURE_SIDE = 400;

const wrap = (drawing: string, side: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="1024" height="1024" viewBox="0 0 ${side} ${side}">${drawing}</svg>`;

export interface Photo {
  type: string;
  bytes: Buffer;
}

const embedded = ({ type, bytes }: Photo) => `data:${type};base64,${bytes.toString('base64')}`;

/** The photo in a style. Each further picture is enlarged more and has warmer colours. */
export function drawPhoto(photo: Photo, style: string, turn: number) {
  const look = LOOKS.find(({ value }) => value === style);
  const side = PHOTO_SIDE * (1 + turn * 0.3);
  const offset = (PHOTO_SIDE - side) / 2;
  return wrap(
    inLook(
      look,
      `<svg width="${PHOTO_SIDE}" height="${PHOTO_SIDE}">` +
        `<image href="${embedded(photo)}" x="${offset}" y="${offset}" width="${side}" height="${side}" preserveAspectRatio="xMidYMid slice"/>` +
        `<rect width="100%" height="100%" fill="#ffb46b" opacity="${turn * 0.12}"/></svg>`,
    ),
    PHOTO_SIDE,
  );
}

interface Figure {
  value: string;
  label: string;
  air: [string, string];
  /** The drawings behind and before the face. The face is 128 wide and 156 high; its centre is at 200, 180. */
  behind: string;
  before: string;
}

const BODY = (colour: string) =>
  `<path fill="${colour}" d="M40 404c4-96 56-136 160-136s156 40 160 136z"/>`;
const NECK = '<path fill="#f0c8a4" d="M172 230h56v48q-28 30-56 0z"/>';

export const FIGURES: Figure[] = [
  {
    value: 'astronaut',
    label: '宇航员',
    air: ['#141a4a', '#5b4aa0'],
    behind:
      '<g fill="#fff"><circle cx="50" cy="60" r="3"/><circle cx="350" cy="90" r="4"/><circle cx="320" cy="34" r="2.500"/><circle cx="84" cy="150" r="2"/><circle cx="30" cy="230" r="3"/></g><circle cx="336" cy="180" r="34" fill="#f2a65a"/><ellipse cx="336" cy="180" rx="58" ry="10" fill="none" stroke="#ffdca8" stroke-width="6" transform="rotate(-18 336 180)"/>' +
      BODY('#eef1f6') +
      '<circle cx="200" cy="178" r="116" fill="#e4e8ef"/><circle cx="200" cy="178" r="98" fill="#27315c"/>',
    before:
      '<circle cx="200" cy="178" r="98" fill="#9fd0ff" opacity=".13"/><path fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" opacity=".7" d="M126 150q12-38 46-52"/><rect x="140" y="316" width="120" height="52" rx="12" fill="#c9d1de"/><g><circle cx="166" cy="342" r="10" fill="#e8604c"/><circle cx="200" cy="342" r="10" fill="#ffc145"/><circle cx="234" cy="342" r="10" fill="#36b37e"/></g>',
  },
  {
    value: 'hanfu',
    label: '古风佳人',
    air: ['#fbe3dc', '#f2b8b0'],
    behind:
      '<g fill="#e8788a" opacity=".7"><circle cx="60" cy="70" r="12"/><circle cx="82" cy="58" r="9"/><circle cx="340" cy="60" r="13"/><circle cx="322" cy="84" r="8"/></g><path fill="#2b2428" d="M112 300c-24-150 10-214 88-214s112 64 88 214z"/><circle cx="200" cy="78" r="42" fill="#2b2428"/>' +
      BODY('#c94f5f') +
      NECK +
      '<path fill="#fff4ea" d="M134 282l66 92 66-92-28-12-38 42-38-42z"/>',
    before:
      '<path fill="#2b2428" d="M132 190c-8-72 20-106 68-106s76 34 68 106c-6-44-24-66-68-76-44 10-62 32-68 76z"/><path stroke="#f2c14e" stroke-width="7" stroke-linecap="round" d="M146 66l108 24"/><circle cx="258" cy="91" r="10" fill="#e8788a"/><path stroke="#f2c14e" stroke-width="3" d="M258 100v34"/><circle cx="258" cy="138" r="5" fill="#f2c14e"/>',
  },
  {
    value: 'cowboy',
    label: '西部牛仔',
    air: ['#ffc67d', '#f0885a'],
    behind:
      '<circle cx="320" cy="110" r="36" fill="#fff0c2"/><path fill="#c9603c" d="M0 300V170h70v60h60v170H0zM300 300v-60h50v-44h50v204H300z"/>' +
      BODY('#7a4b32') +
      NECK +
      '<path fill="#d8413a" d="M136 272q64 40 128 0l-24 44-40 40-40-40z"/>',
    before:
      '<path fill="#6b4028" d="M138 124c0-60 14-84 38-84 12 0 16 8 24 8s12-8 24-8c24 0 38 24 38 84z"/><path fill="#8a5636" d="M70 112c60 26 200 26 260 0 6 34-50 46-130 46S64 146 70 112z"/><path stroke="#f2c14e" stroke-width="8" d="M138 112q62 16 124 0" fill="none"/>',
  },
  {
    value: 'chef',
    label: '星级大厨',
    air: ['#d9f0e4', '#9ed3b8'],
    behind:
      BODY('#ffffff') +
      NECK +
      '<path stroke="#d9dee6" stroke-width="4" d="M200 300v104"/><g fill="#39424e"><circle cx="176" cy="324" r="6"/><circle cx="224" cy="324" r="6"/><circle cx="176" cy="358" r="6"/><circle cx="224" cy="358" r="6"/></g><path fill="#e8604c" d="M150 268q50 34 100 0l-10 30-40 12-40-12z"/>',
    before:
      '<path fill="#fff" stroke="#dfe4ea" stroke-width="4" d="M138 118c-44-8-44-66 2-68 14-38 106-38 120 0 46 2 46 60 2 68z"/><rect x="136" y="108" width="128" height="34" rx="8" fill="#f1f4f7"/>',
  },
  {
    value: 'knight',
    label: '银甲骑士',
    air: ['#b9c8e6', '#6f83b5'],
    behind:
      '<path fill="#55689c" d="M20 404V190h30v-24h24v24h26v214zM300 404V150h24v-24h26v24h30v254z"/>' +
      BODY('#aeb8c8') +
      '<path fill="#8d99ad" d="M200 84c-74 0-92 60-84 170 20 34 148 34 168 0 8-110-10-170-84-170z"/>',
    before:
      '<path fill="#cfd7e3" d="M118 180c-8-74 28-108 82-108s90 34 82 108l-22-34H140z"/><path fill="#d8413a" d="M196 76c-8-50 40-62 82-46-20 4-24 14-40 20 12 2 18 6 24 12-24-6-42 2-58 14z"/><path stroke="#8d99ad" stroke-width="6" d="M200 74v72"/><path fill="#8d99ad" d="M190 300h20v30h24v18h-24v40h-20v-40h-24v-18h24z"/>',
  },
  {
    value: 'santa',
    label: '圣诞老人',
    air: ['#2f6b5a', '#1d4a45'],
    behind:
      '<g fill="#fff" opacity=".9"><circle cx="50" cy="70" r="6"/><circle cx="350" cy="50" r="7"/><circle cx="330" cy="150" r="5"/><circle cx="70" cy="190" r="6"/><circle cx="30" cy="290" r="5"/><circle cx="376" cy="250" r="6"/></g>' +
      BODY('#d8413a') +
      '<rect x="176" y="276" width="48" height="130" fill="#fff"/>',
    before:
      '<path fill="#fff" d="M128 196c-10 100 30 130 72 130s82-30 72-130c-8 34-26 42-46 38-10-6-42-6-52 0-20 4-38-4-46-38z"/><path fill="#d8413a" d="M130 126c0-70 60-104 150-70 20 14 20 44 12 66-10-26-22-34-36-34 8 12 14 24 14 38z"/><rect x="120" y="108" width="160" height="36" rx="18" fill="#fff"/><circle cx="294" cy="128" r="18" fill="#fff"/>',
  },
];

/** The figure with the middle of the photo as its face. Without a photo the face is a drawn one. */
export function drawFigure(style: string, photo?: Photo) {
  const { air, behind, before, value } =
    FIGURES.find((figure) => figure.value === style) ?? FIGURES[0]!;
  const face = photo
    ? `<image href="${embedded(photo)}" x="80" y="94" width="240" height="252" preserveAspectRatio="xMidYMid slice"/>`
    : `<svg x="20" y="10" width="360" height="360" viewBox="0 0 200 200">${drawAvatar(createChance(value), 'man')}</svg>`;
  return wrap(
    `<defs><linearGradient id="air" x2="0" y2="1"><stop stop-color="${air[0]}"/><stop offset="1" stop-color="${air[1]}"/></linearGradient>` +
      `<clipPath id="face"><ellipse cx="200" cy="180" rx="64" ry="78"/></clipPath></defs>` +
      `<rect width="${FIGURE_SIDE}" height="${FIGURE_SIDE}" fill="url(#air)"/>${behind}<g clip-path="url(#face)">${face}</g>${before}`,
    FIGURE_SIDE,
  );
}
