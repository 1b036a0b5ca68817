// Icons for the ways to pay, 80 by 80 units. The seed is the number of the pay type.
import type { Chance } from './paint';

/**
 * The bank and quickpay signs share this card. BACK is a mark, not a colour: drawPay has to
 * replace it before the drawing is used.
 */
const CARD =
  '<rect x="16" y="24" width="48" height="33" rx="5" fill="#fff"/><path d="M16 35h48" stroke="BACK" stroke-width="7"/>';

const SIGNS: Record<string, [colour: string, sign: string]> = {
  balance: [
    '#f2994a',
    '<path fill="#fff" d="M18 26h40q6 0 6 6v24q0 6-6 6H22q-6 0-6-6V26q0-8 8-8h30v6z"/><circle cx="54" cy="44" r="5" fill="BACK"/>',
  ],
  bank: ['#d9574a', CARD],
  alipay: [
    '#3a8be0',
    '<path d="M24 26h32M40 17v19M24 36h32q-6 20-30 25M30 44q14 12 28 15" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round"/>',
  ],
  wxpay: [
    '#3fb868',
    '<path fill="#fff" d="M40 18q25 2 25 21T40 60q-7 0-12-2l-11 5 3-11q-5-5-5-13 0-19 25-21z"/><path d="m29 39 9 9 15-18" fill="none" stroke="BACK" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>',
  ],
  quickpay: [
    '#2f7f9c',
    `${CARD}<path d="M46 49h12M52 43v12" stroke="BACK" stroke-width="5" stroke-linecap="round"/>`,
  ],
  scanpay: [
    '#6b6fd0',
    '<path d="M18 31V18h13M49 18h13v13M62 49v13H49M31 62H18V49M18 40h44" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>',
  ],
  usdt: [
    '#1f9d83',
    '<path d="M22 25h36M40 25v36" stroke="#fff" stroke-width="9"/><ellipse cx="40" cy="41" rx="23" ry="6" fill="none" stroke="#fff" stroke-width="4"/>',
  ],
};

export function drawPay(_chance: Chance, motif: string) {
  // The first name, in the order of SIGNS, that occurs anywhere in the motif wins, so 'alipay_app'
  // gives alipay. Case counts, and a motif without a known name, also an empty one, becomes bank.
  const kind = Object.keys(SIGNS).find((name) => motif.includes(name)) ?? 'bank';
  const [colour, sign] = SIGNS[kind]!;
  // quickpay holds BACK twice, in the card and in the plus, so replacing only the first would
  // leave the plus without a valid colour.
  return `<rect width="80" height="80" rx="18" fill="${colour}"/>${sign.replaceAll('BACK', colour)}`;
}
