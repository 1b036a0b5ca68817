// The card of the customer service, 614 by 823 units. The seed is the user id in its QR code.
import { drawAvatar } from './avatar';
import { backdrop, type Chance } from './paint';
import { codeOf } from './papers';

const FONT = 'font-family="PingFang SC, Noto Sans CJK SC, sans-serif" text-anchor="middle"';
/**
 * The side of the QR code. It also sets the margin: (614 - 330) / 2 = 142 units on the left and
 * right.
 */
const CODE = 330;

/**
 * The avatar's 200 units are scaled to 152. Clipped to a circle of radius 76, it leaves a white
 * ring of 8 units inside the circle of 84.
 */
export function drawService(chance: Chance, id: string) {
  return [
    backdrop(['#f0726a', '#e14b4a']),
    '<rect x="42" y="150" width="530" height="631" rx="28" fill="#fff"/>',
    `<circle cx="307" cy="150" r="84" fill="#fff"/><svg x="231" y="74" width="152" height="152" viewBox="0 0 200 200"><clipPath id="round"><circle cx="100" cy="100" r="100"/></clipPath><g clip-path="url(#round)">${drawAvatar(chance, 'woman')}</g></svg>`,
    `<g ${FONT}><text x="307" y="290" font-size="38" font-weight="700" fill="#1f2329">商城客服小欧</text><text x="307" y="728" font-size="26" fill="#8a8f99">扫一扫，每天 9:00 至 21:00 在线</text></g>`,
    codeOf(`https://orbelle.example/?ID=${id}`, (614 - CODE) / 2, 330, CODE),
  ].join('');
}
