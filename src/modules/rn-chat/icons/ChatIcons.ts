import { box, disc, glyph, HOLES, inBox, path, stroke } from '@/components/icon/sets/glyph';
import type { IconEntry, IconSet } from '@/components/icon/types';

import { chatGlyphs, chatShapes } from './chatGlyphs';

/** Default colours of some glyphs. */
const COLORS: Record<string, string> = {
  'icon-chat-diy-emoji': '#344149',
  'icon-chat-diy-warning': '#f8af18',
  'icon-chat-diy-transfer': '#444444',
  'icon-chat-pack-time': '#459df5',
};

const plain: IconSet = Object.fromEntries(
  Object.entries(chatGlyphs).map(([name, d]) => [name, glyph(path(d, COLORS[name]))]),
);

const picture = inBox(1083, 1024, chatShapes.image!);

const GOLD = ['#ffd68b', '#e0a74f'] as const;
const gradient = (id: string, [from, to]: readonly [string, string]) =>
  `<defs><linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`;

const coin = (face: string): IconEntry => ({
  viewBox: '0 0 80 80',
  path: `${gradient('gold', GOLD)}<circle cx="40" cy="40" r="39" fill="url(#gold)"/>${face}`,
});

/** A shape with a round lower edge, whose middle is 45 units below its ends. */
const flap = (width: number, height: number, corner = 0) =>
  `M0 ${corner}${corner ? `a${corner} ${corner} 0 0 1 ${corner} -${corner}` : ''}h${width - 2 * corner}` +
  `${corner ? `a${corner} ${corner} 0 0 1 ${corner} ${corner}` : ''}V${height - 45}Q${width / 2} ${height + 45} 0 ${height - 45}z`;

/** A closed envelope. `d` has the paths of its body, its flap and its coin. */
const envelope = (d: readonly [string, string, string], ...fills: string[]) =>
  d.map((each, place) => path(each, fills[place])).join('');

export const ChatIcons: IconSet = {
  ...plain,
  'icon-chat-diy-mute': inBox(1079, 1024, chatShapes.bell!),
  'icon-chat-diy-photo': picture,
  'icon-chat-diy-picture': picture,
  'icon-chat-diy-tel': inBox(1146, 1024, chatShapes.phone!),
  'icon-chat-diy-min-win': inBox(64, 64, chatShapes.shrink!),
  'icon-chat-diy-red-packet': glyph(
    path(
      `${box(4.5, 2, 15, 20, 2.5)}M6.5 7.2V5a1 1 0 0 1 1-1h9a1 1 0 0 1 1 1v2.2Q12 11.6 6.5 7.2z${disc(12, 12.6, 2.6)}`,
      '#333333',
      HOLES,
    ),
  ),
  'icon-chat-red-pack': glyph(
    envelope(
      [
        box(4, 1.5, 16, 21, 2.5),
        'M4 4a2.5 2.5 0 0 1 2.5-2.5h11a2.5 2.5 0 0 1 2.5 2.5v4.5Q12 13.5 4 8.5z',
        disc(12, 11, 3),
      ],
      '#f85f69',
      '#f33b3d',
      '#f7f8f8',
    ),
  ),
  'icon-chat-pack-exchange': glyph(
    path(stroke(2.2, [4, 8.5], [20, 8.5], [15.5, 4]), '#ff623e') +
      path(stroke(2.2, [20, 15.5], [4, 15.5], [8.5, 20]), '#303135'),
  ),
  'icon-chat-pack-cash': {
    viewBox: '0 0 297 444',
    path:
      `${gradient('body', ['#f25542', '#d8402f'])}${gradient('top', ['#f45e4d', '#f25542'])}` +
      `<rect width="297" height="444" rx="16" fill="url(#body)"/>` +
      `<path fill="#a92c1e" fill-opacity=".35" d="${flap(297, 353, 16)}"/>` +
      `<path fill="url(#top)" d="${flap(297, 349, 16)}"/>` +
      `<path fill="none" stroke="#ffd58a" stroke-opacity=".5" stroke-width="1.5" d="M0 304Q148.5 394 297 304"/>`,
  },
  'icon-diy-pack-open': coin(
    '<text x="40" y="51.5" text-anchor="middle" font-size="32" font-weight="600" fill="#2E2E34">開</text>',
  ),
  'icon-chat-pack-coin': coin(
    '<circle cx="40" cy="40" r="34" fill="none" stroke="#d9af67" stroke-width="2"/><path fill="#d9af67" d="M40 26l14 14-14 14-14-14z"/>',
  ),
  'icon-chat-pack-bg': {
    viewBox: '0 0 281.01 351',
    path: `<path fill="#f55545" stroke="#ffd90a" stroke-width="2" d="${flap(281, 350)}"/>`,
  },
};
