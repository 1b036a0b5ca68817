import { tint } from '@/app/look';

import type { IconSet } from '../../types';
import { INK, pen } from './pen';

// Line icons for orders and shops: dark lines with one green line.
const GREEN = tint.green;

const phone =
  `<path ${pen(1.25)} d="M3.4 2.7l1.5-.6a1.2 1.2 0 0 1 1.5.7l.7 1.8a1.2 1.2 0 0 1-.3 1.3l-.9.8a8 8 0 0 0 3.4 3.4l.8-.9a1.2 1.2 0 0 1 1.3-.3l1.8.7a1.2 1.2 0 0 1 .7 1.5l-.6 1.5a1.7 1.7 0 0 1-1.8 1.1A11 11 0 0 1 2.3 4.5a1.7 1.7 0 0 1 1.1-1.8z"/>` +
  `<path ${pen(1.25, GREEN)} d="M10 2.3A4.3 4.3 0 0 1 13.7 6"/>`;

export const MallIcons: IconSet = {
  'icon-diy-ForCollection': {
    viewBox: '0 0 24 24',
    path:
      `<path ${pen(1.5, GREEN)} d="M21 11.5h-4a2.5 2.5 0 0 0 0 5h4"/>` +
      `<path ${pen(1.5)} d="M18.5 7.5V6A2.5 2.5 0 0 0 16 3.5H5.5A2.5 2.5 0 0 0 3 6v12a2.5 2.5 0 0 0 2.5 2.5h13A2.5 2.5 0 0 0 21 18v-8a2.5 2.5 0 0 0-2.5-2.5H7"/>`,
  },
  'icon-diy-DropShipping': {
    viewBox: '0 0 24 24',
    path:
      `<path ${pen(1.5)} d="M10.8 3.2a2.5 2.5 0 0 1 2.4 0l6.5 3.6A2.5 2.5 0 0 1 21 9v6a2.5 2.5 0 0 1-1.3 2.2l-6.5 3.6a2.5 2.5 0 0 1-2.4 0l-6.5-3.6A2.5 2.5 0 0 1 3 15V9a2.5 2.5 0 0 1 1.3-2.2zM3.6 7.5L12 12l8.4-4.5M12 12v9"/>` +
      `<path ${pen(1.5, GREEN)} d="M7.5 5l8.7 4.8v3"/>`,
  },
  'icon-diy-WaitForReceiving': {
    viewBox: '0 0 24 24',
    path:
      `<path ${pen(1.5)} d="M4.5 17.5H4A2 2 0 0 1 2 15.5V6.5a2 2 0 0 1 2-2h8.5a2 2 0 0 1 2 2v11H9.5M14.5 9H18a2 2 0 0 1 1.7 1l2 3.2a2 2 0 0 1 .3 1v1.3a2 2 0 0 1-2 2"/>` +
      `<g ${pen(1.5, GREEN)}><circle cx="7" cy="17.8" r="2.3"/><circle cx="17.3" cy="17.8" r="2.3"/></g>`,
  },
  'icon-diy-AfterSale': {
    viewBox: '0 0 24 24',
    path:
      `<path ${pen(1.5)} d="M3.5 4v4h4M4 8a9 9 0 1 1-1 4"/>` +
      `<path ${pen(1.5, GREEN)} d="M9.4 8.2l2.6 3.6 2.6-3.6M12 11.8v5M9.5 12.4h5M9.5 14.7h5"/>`,
  },
  'icon-diy-OnlineBusinesses': {
    viewBox: '0 0 24 24',
    path:
      `<path ${pen(1.5)} d="M4 12v6.5A2 2 0 0 0 6 20.5h12a2 2 0 0 0 2-2V12M9.5 20.5V17a2.5 2.5 0 0 1 5 0v3.5"/>` +
      `<path fill="${GREEN}" d="M6 3h12a1.5 1.5 0 0 1 1.4 1l2.1 5.5a3.2 3.2 0 0 1-6.3 1 3.3 3.3 0 0 1-6.4 0 3.2 3.2 0 0 1-6.3-1L4.6 4A1.5 1.5 0 0 1 6 3z"/>`,
  },
  'icon-diy-IntoTheShop': {
    viewBox: '0 0 16 16',
    path:
      `<path ${pen(1.25)} d="M2.7 8.5v4a1.3 1.3 0 0 0 1.3 1.3h8a1.3 1.3 0 0 0 1.3-1.3v-4M3.7 2.2h8.6l2 4.2a2.1 2.1 0 0 1-4.2.3 2.1 2.1 0 0 1-4.2 0 2.1 2.1 0 0 1-4.2-.3z"/>` +
      `<path ${pen(1.25, GREEN)} d="M8 13.8v-2.5"/>`,
  },
  'icon-diy-manager-store': {
    viewBox: '0 0 16 16',
    path:
      `<path ${pen(1)} d="M2 5.5l1.6-2.7a1.5 1.5 0 0 1 1.3-.8h6.2a1.5 1.5 0 0 1 1.3.8L14 5.5v7a1.5 1.5 0 0 1-1.5 1.5h-9A1.5 1.5 0 0 1 2 12.5zh12"/>` +
      `<path ${pen(1, GREEN)} d="M5.8 8.3a2.5 2.5 0 0 0 4.4 0"/>`,
  },
  'icon-diy-CallTheMerchants': { viewBox: '0 0 16 16', path: phone },
  'icon-diy-contact-way': { viewBox: '0 0 14 14', path: `<g transform="scale(.875)">${phone}</g>` },
  'icon-diy-BusinessHours': {
    viewBox: '0 0 14 14',
    path: `<circle ${pen(1.1)} cx="7" cy="7" r="5.8"/><path ${pen(1.1, GREEN)} d="M7 3.8V7l2.2 1.5"/>`,
  },
  'icon-diy-manager': {
    viewBox: '0 0 14 14',
    path: `<path ${pen(2, GREEN)} d="M2.5 9v2.5M7 6.5v5M11.5 4v7.5"/><path ${pen(1.1, '#ff9a3c')} d="M1.5 5.5l4-3 2.5 1 3-2.5"/>`,
  },
  'icon-diy-NavigateToTheShop': {
    viewBox: '0 0 18 18',
    path: '<path fill="#fff" d="M14.4 1.9a1.3 1.3 0 0 1 1.7 1.7l-4.8 11.9a1.2 1.2 0 0 1-2.2-.1L7.7 10.3 2.6 8.9a1.2 1.2 0 0 1-.1-2.2z"/>',
  },
  'icon-diy-share': {
    viewBox: '0 0 24 24',
    path: `<path ${pen(1.6, '#fff')} d="M13.5 4.5l7 6.3-7 6.3v-3.7c-5 0-8 1.5-10 5.6C3.7 12.5 7.5 8.5 13.5 8.2z"/>`,
  },
  'icon-diy-more': {
    viewBox: '0 0 24 24',
    path:
      `<circle fill="${INK}" fill-opacity=".35" cx="12" cy="12" r="12"/>` +
      '<g fill="#fff"><circle cx="6.5" cy="12" r="1.6"/><circle cx="12" cy="12" r="1.6"/><circle cx="17.5" cy="12" r="1.6"/></g>',
  },
  'icon-diy-discover-dot': {
    viewBox: '0 0 17 17',
    path: '<path fill="#ffc53d" d="M8.5 1a6 6 0 0 1 6 6c0 3.4-2.8 6.2-5 8.5a1.4 1.4 0 0 1-2 0C5.3 13.2 2.5 10.4 2.5 7a6 6 0 0 1 6-6z"/><circle fill="#fff" cx="8.5" cy="7" r="2.3"/>',
  },
  'icon-diy-address': {
    viewBox: '0 0 200 200',
    path: `<path fill="${GREEN}" d="M100 12c40 0 70 30 70 69 0 41-34 74-59 102a15 15 0 0 1-22 0C64 155 30 122 30 81c0-39 30-69 70-69zm0 43a27 27 0 1 0 0 54 27 27 0 0 0 0-54z"/>`,
  },
  'icon-diy-logistics': {
    viewBox: '0 0 26 26',
    path:
      '<g fill="#e14b4a"><circle fill="#e14b4a" cx="13" cy="13" r="13"/>' +
      '<path fill="#fff" d="M6.5 7.5H14a1 1 0 0 1 1 1V16H5.5V8.5a1 1 0 0 1 1-1zM16 10.5h2.4a1 1 0 0 1 .8.4l1.6 2.2a1 1 0 0 1 .2.6V16h-5zM7 18a1.7 1.7 0 1 0 3.4 0a1.7 1.7 0 1 0-3.4 0zM15.8 18a1.7 1.7 0 1 0 3.4 0a1.7 1.7 0 1 0-3.4 0z"/></g>',
  },
  'icon-diy-gift-triangle': {
    viewBox: '0 0 100 100',
    path: '<path fill="#E14B4A" d="M0 0h100L0 100z"/><g fill="#fff"><text transform="rotate(-45 35 35)" x="35" y="45" font-size="27" font-weight="bold" text-anchor="middle">预售</text></g>',
  },
  // Shown in white on a coloured button: the basket is filled, the handle is a line.
  'icon-diy-ShoppingTrolley1': {
    viewBox: '0 0 24 24',
    path:
      '<defs><clipPath id="box"><path d="M0 0h24v24H0z"/></clipPath></defs><g clip-path="url(#box)">' +
      '<g><path fill="none" stroke="#000" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round" d="M1.8 3.5h1.7a1.5 1.5 0 0 1 1.5 1.2l2.5 12.3"/>' +
      '<path fill="#000" d="M6 6.2h14.6a1.4 1.4 0 0 1 1.4 1.7l-1.2 5a1.8 1.8 0 0 1-1.7 1.4H7.5z"/></g>' +
      '<path fill="#000" stroke="#000" stroke-width="1.6" stroke-linecap="round" d="M7.6 17h11.6"/>' +
      '<path fill="#000" d="M1.7 2.5h2.1a1 1 0 0 1 0 2H1.7a1 1 0 0 1 0-2z"/>' +
      '<circle fill="#000" cx="9" cy="20.5" r="1.6"/><circle fill="#000" cx="17.8" cy="20.5" r="1.6"/></g>',
  },
  'icon-diy-service': {
    viewBox: '0 0 50 50',
    path:
      `<circle fill="${GREEN}" cx="25" cy="25" r="25"/><path ${pen(2.2, '#fff')} d="M16 21v-2a9 9 0 0 1 18 0v2M34 24c0 4-3 6-7 6"/>` +
      '<path fill="#fff" d="M16 18.5a2.5 2.5 0 0 1 2.5 2.5v3a2.5 2.5 0 0 1-5 0v-3a2.5 2.5 0 0 1 2.5-2.5zM34 18.5a2.5 2.5 0 0 1 2.5 2.5v3a2.5 2.5 0 0 1-5 0v-3a2.5 2.5 0 0 1 2.5-2.5z"/>' +
      '<text fill="#fff" x="25" y="40.5" font-size="8.5" font-weight="bold" text-anchor="middle">咨询客服</text>',
  },
};
