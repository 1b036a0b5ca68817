// Business licences and QR codes.
import { encodeQR } from 'qr';

import { backdrop, type Chance } from './paint';

/**
 * A ready-made attribute, to be placed inside a tag.
 */
const FONT = 'font-family="PingFang SC, Noto Sans CJK SC, sans-serif"';

/** A QR code with a white margin. */
export function codeOf(text: string, x: number, y: number, side: number) {
  // The rows include the margin of one module on each side, so their number is also the side of
  // the `viewBox` below.
  const rows = encodeQR(text, 'raw', { ecc: 'medium', border: 1 });
  // Each dark module becomes a square of one unit. Light modules and the margin are not painted,
  // so the caller has to provide a white ground.
  const dots = rows.flatMap((row, top) =>
    row.map((isDark, left) => (isDark ? `M${left} ${top}h1v1h-1z` : '')),
  );
  // Without `crispEdges`, thin lines could show between neighbouring squares.
  return `<svg x="${x}" y="${y}" width="${side}" height="${side}" viewBox="0 0 ${rows.length} ${rows.length}" shape-rendering="crispEdges"><path d="${dots.join('')}"/></svg>`;
}

/** 600 by 420 units. */
export function drawLicence(chance: Chance, _seed: string, name: string) {
  // The lower limits keep the number at 14 digits: 5 fixed, then 3 and 6.
  const number = `91310${chance.between(100, 999)}${chance.between(100_000, 999_999)}`;
  const lines = [`名称　${name}`, '类型　个体工商户', `统一社会信用代码　${number}`];
  return [
    backdrop(['#fdf8ea', '#f6ecd2']),
    '<rect x="18" y="18" width="564" height="384" rx="6" fill="none" stroke="#c9a75a" stroke-width="6"/>',
    '<rect x="32" y="32" width="536" height="356" rx="4" fill="none" stroke="#dfc68d" stroke-width="2"/>',
    `<g ${FONT} fill="#4a3b1c"><text x="300" y="112" font-size="46" font-weight="700" letter-spacing="14" text-anchor="middle">营业执照</text>`,
    ...lines.map((line, row) => `<text x="84" y="${186 + row * 46}" font-size="23">${line}</text>`),
    '</g><circle cx="476" cy="326" r="42" fill="none" stroke="#d8412f" stroke-width="5" opacity=".75"/><path fill="#d8412f" opacity=".75" d="m476 300 7 18h19l-15 12 6 19-17-12-17 12 6-19-15-12h19z"/>',
  ].join('');
}

/** 600 by 600 units. */
export function drawCode(_chance: Chance, _seed: string, text: string) {
  // The white rectangle has to come first, because `codeOf` paints only the dark modules.
  return `<rect width="600" height="600" fill="#fff"/>${codeOf(text, 0, 0, 600)}`;
}
