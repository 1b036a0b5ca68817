// The pictures of the membership offer.
const gold = `<linearGradient id="gold" x1="0" y1="0" x2="1" y2="1">
  <stop offset="0" stop-color="#fff1cf"/><stop offset=".5" stop-color="#f3cd8a"/><stop offset="1" stop-color="#c9924a"/>
</linearGradient>`;

const CROWN = 'M8 22 30 40 50 10 70 40 92 22 84 66H16z';

/** Rays behind a crown. */
export const HEADER = `<svg viewBox="0 0 350 120"><defs>${gold}
<radialGradient id="glow"><stop offset="0" stop-color="#f3cd8a" stop-opacity=".5"/><stop offset="1" stop-color="#f3cd8a" stop-opacity="0"/></radialGradient></defs>
<ellipse cx="175" cy="52" rx="170" ry="78" fill="url(#glow)"/>
<g stroke="#f3cd8a" stroke-opacity=".28" stroke-width="1.5" stroke-linecap="round">
<path d="M175 8V-6M128 18l-9-13M222 18l9-13M92 44 74 36M258 44l18-8M82 74H58M268 74h24"/></g>
<g transform="translate(135 20) scale(.8)"><path d="${CROWN}" fill="url(#gold)"/>
<path d="M16 72h68v8H16z" fill="url(#gold)"/><g fill="#fff6e0"><circle cx="8" cy="20" r="5"/><circle cx="50" cy="8" r="5"/><circle cx="92" cy="20" r="5"/></g></g>
<g fill="#f3cd8a"><path d="m54 58 3 7 7 3-7 3-3 7-3-7-7-3 7-3zM304 24l2 5 5 2-5 2-2 5-2-5-5-2 5-2z"/></g></svg>`;

/** A calendar. */
export const WEEK = `<svg viewBox="0 0 100 100"><defs>${gold}</defs>
<rect x="16" y="22" width="68" height="62" rx="10" fill="none" stroke="url(#gold)" stroke-width="5"/>
<path d="M34 12v18M66 12v18M18 42h64" stroke="url(#gold)" stroke-width="5" stroke-linecap="round"/>
<path d="m36 62 10 10 20-20" fill="none" stroke="url(#gold)" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/></svg>`;

export const YEAR = `<svg viewBox="0 0 100 100"><defs>${gold}</defs>
<path d="${CROWN}" fill="url(#gold)"/><path d="M16 72h68v9H16z" fill="url(#gold)"/></svg>`;
