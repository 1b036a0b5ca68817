// The invitation poster, 918 by 1344 units. The lowest 480 units are empty, for the text of the app.
import { carDrawing, raysDrawing, showerDrawing } from '../../../src/pages/member/redpack/pictures';
import { backdrop } from './paint';

/**
 * The texts inherit this from their group. With the anchor in the middle, x=459, half of 918,
 * centres them.
 */
const FONT = 'font-family="PingFang SC, Noto Sans CJK SC, sans-serif" text-anchor="middle"';

/**
 * Later parts cover earlier ones. The headline comes twice: the dark copy, 7 units lower, must
 * stay first to be its shadow. The last shape fills from 1344 - 480 = 864 down.
 */
export const drawPoster = () =>
  [
    backdrop(['#ff5a3c', '#c9102a']),
    `<g transform="translate(-441 -320)" opacity=".14">${raysDrawing(1800, '#ffd98a')}</g>`,
    `<g transform="translate(-70 0) scale(2.6)">${showerDrawing}</g>`,
    `<g ${FONT} font-weight="900"><text x="459" y="170" font-size="60" fill="#fff3c4">好友送你一份见面礼</text>`,
    '<g font-size="128"><text x="459" y="330" fill="#8a0014" dy="7">邀好友 抽豪车</text><text x="459" y="330" fill="#ffd65c">邀好友 抽豪车</text></g></g>',
    `<g transform="translate(60 430) scale(1.9)">${carDrawing}</g>`,
    '<path fill="#a80a20" d="M0 864q459-90 918 0v480H0z"/><path fill="none" stroke="#ffc94a" stroke-width="6" d="M0 864q459-90 918 0"/>',
  ].join('');
