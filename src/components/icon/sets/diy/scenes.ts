import type { IconSet } from '../../types';
import { pen } from './pen';

// Pictures for empty lists: an object asleep under the moon of the app's logo.
const PAPER = '#f4f8f6';
const LINE = '#9db5aa';
const SOFT = '#cfddd6';
const MOON = '#ffc53d';

const ground = `<ellipse fill="#e3eee8" cx="47.5" cy="80.5" rx="40" ry="5"/>`;
const moon = (x: number, y: number) => `<circle fill="${MOON}" cx="${x}" cy="${y}" r="6"/>`;

// Two closed eyes; x, y is the left end of the left eye.
const doze = (x: number, y: number, colour = LINE) =>
  `<path ${pen(2.2, colour)} d="M${x} ${y}a3.6 3.6 0 0 0 7 0m7 0a3.6 3.6 0 0 0 7 0"/>`;

export const SceneIcons: IconSet = {
  'icon-diy-order-empty': {
    viewBox: '0 0 95 88',
    path:
      `${ground}<path fill="${PAPER}" stroke="${LINE}" stroke-width="2" stroke-linejoin="round" d="M23 15a5 5 0 0 1 5-5h39a5 5 0 0 1 5 5v63l-6.1-4.5-6.1 4.5-6.2-4.5-6.1 4.5-6.1-4.5-6.2 4.5-6.1-4.5-6.1 4.5z"/>` +
      `${doze(37, 30)}<path ${pen(3, SOFT)} d="M34 49h27M34 59h16"/>${moon(82, 14)}`,
  },
  'icon-diy-empty-address': {
    viewBox: '0 0 95 88',
    path:
      `${ground}<path fill="${PAPER}" stroke="${LINE}" stroke-width="2" stroke-linejoin="round" d="M10 46l25-8 25 8 25-8v34l-25 8-25-8-25 8z"/><path ${pen(2, SOFT)} d="M35 41v28M60 49v28"/>` +
      `<path fill="${LINE}" stroke="#fff" stroke-width="2" d="M47.5 7a20 20 0 0 1 20 20c0 12-9 19-16.5 28a4.5 4.5 0 0 1-7 0c-7.5-9-16.5-16-16.5-28a20 20 0 0 1 20-20z"/>` +
      `${doze(37, 25, '#fff')}${moon(80, 14)}`,
  },
  // In strong colours, since screens show it with a third of the opacity.
  'icon-diy-empty-bank': {
    viewBox: '0 0 95 88',
    path:
      '<ellipse fill="#b4cdc2" cx="47.5" cy="80.5" rx="40" ry="5"/><rect fill="#a3c4b6" x="22" y="18" width="62" height="42" rx="7" transform="rotate(8 53 39)"/>' +
      '<rect fill="#4f7f6c" x="10" y="26" width="68" height="46" rx="7"/><path fill="#2f5d4c" d="M10 35h68v8H10z"/>' +
      `${doze(33, 53, '#fff')}<circle fill="#f08a00" cx="84" cy="11" r="6"/>`,
  },
  'icon-diy-ShoppingTrolley-empty': {
    viewBox: '0 0 96.998 87',
    path:
      `${ground}<path fill="${PAPER}" stroke="${LINE}" stroke-width="2.5" stroke-linejoin="round" d="M22 23h58a3 3 0 0 1 3 3.7l-5 22.3a6 6 0 0 1-6 4.5H29z"/>` +
      `<path ${pen(2.5, LINE)} d="M8 13h7a4 4 0 0 1 4 3l11 46a4 4 0 0 0 4 3h39"/><g fill="#fff" stroke="${LINE}" stroke-width="2.5"><circle cx="38" cy="75" r="4.5"/><circle cx="68" cy="75" r="4.5"/></g>` +
      `${doze(42, 36)}${moon(86, 9)}`,
  },
  'icon-diy-empty-goods': {
    viewBox: '0 0 1024 1024',
    path:
      '<g transform="translate(2 60) scale(10.7)"><ellipse fill="#b4cdc2" cx="47.5" cy="80.5" rx="40" ry="5"/>' +
      '<path fill="#2f5d4c" d="M18 33h59v16H18z"/><path fill="#4f7f6c" d="M18 42h59v31a6 6 0 0 1-6 6H24a6 6 0 0 1-6-6z"/>' +
      '<path fill="#86b09f" stroke="#86b09f" stroke-width="3" stroke-linejoin="round" d="M18 33l29.5 9-8 12L9 44zM77 33l-29.5 9 8 12L86 44z"/>' +
      `${doze(37, 63, '#fff')}<circle fill="#f08a00" cx="60" cy="17" r="6"/></g>`,
  },
  'icon-diy-goods-loading': {
    viewBox: '0 0 1024 1024',
    path:
      '<g transform="translate(2 60) scale(10.7)"><ellipse fill="#c9dcd3" cx="47.5" cy="80.5" rx="40" ry="5"/>' +
      `<path ${pen(3, '#6d9383')} d="M35 34V21a12.5 12.5 0 0 1 25 0v13"/>` +
      '<path fill="#8fb3a3" d="M24 28h47a4 4 0 0 1 4 3.6l4 43a4 4 0 0 1-4 4.4H20a4 4 0 0 1-4-4.4l4-43a4 4 0 0 1 4-3.6z"/>' +
      `${doze(37, 48, '#fff')}<circle fill="#ffa81f" cx="82" cy="16" r="6"/></g>`,
  },
  'icon-diy-BusinessLicense': {
    viewBox: '0 0 202 136',
    path:
      `<rect fill="${PAPER}" stroke="${SOFT}" stroke-width="2" x="3" y="3" width="196" height="130" rx="10"/><rect fill="none" stroke="${SOFT}" stroke-width="2" x="13" y="13" width="176" height="110" rx="5"/>` +
      `<circle fill="${SOFT}" cx="101" cy="34" r="11"/><path ${pen(2.2, '#fff')} d="M96 36a5.5 5.5 0 0 0 10 0"/><path ${pen(5, LINE)} d="M78 57h46"/>` +
      `<path ${pen(4, SOFT)} d="M32 75h96M32 88h78M32 101h58"/>` +
      '<g fill="none" stroke="#e14b41" stroke-opacity=".75" stroke-width="3"><circle cx="155" cy="92" r="18"/></g><path fill="#e14b41" fill-opacity=".75" d="M155 82l2.9 6.3 6.9.8-5.1 4.7 1.4 6.8-6.1-3.4-6.1 3.4 1.4-6.8-5.1-4.7 6.9-.8z"/>',
  },
  // Clouds for the top of the red card with rules; the middle is free for the title.
  'icon-diy-xiangyun3': {
    viewBox: '0 0 345 100',
    path: `<g ${pen(3, '#fff')} stroke-opacity=".2"><path d="M0 46h62a18 18 0 1 0-18-18a11 11 0 0 0 22 0a6 6 0 0 0-12 0M76 46h32a10 10 0 1 0-10-10a5.5 5.5 0 0 0 11 0M0 22h20a8 8 0 1 0-8-8a4.5 4.5 0 0 0 9 0"/><path transform="matrix(-1 0 0 1 345 0)" d="M0 46h62a18 18 0 1 0-18-18a11 11 0 0 0 22 0a6 6 0 0 0-12 0M76 46h32a10 10 0 1 0-10-10a5.5 5.5 0 0 0 11 0M0 22h20a8 8 0 1 0-8-8a4.5 4.5 0 0 0 9 0"/></g>`,
  },
};
