// The pictures of the prize card, as SVG.
const ray = (turn: number) => `<path d="M150 64 124-236h52z" transform="rotate(${turn} 150 64)"/>`;
const rays = Array.from({ length: 12 }, (_, index) => ray(index * 30)).join('');

const coin = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><circle r="10" fill="#e8920c"/><circle r="8.6" fill="url(#coin)"/>
<path d="m0-5 1.5 3.2 3.5.4-2.6 2.4.7 3.5L0 2.8l-3.1 1.7.7-3.5L-5-1.4l3.5-.4z" fill="#e8920c"/></g>`;

/** A large coin with rays of light, above a red hill with small coins. */
export const CARD = `<svg viewBox="0 0 300 303" preserveAspectRatio="xMidYMid slice"><defs>
<linearGradient id="paper" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff8e6"/><stop offset="1" stop-color="#ffdf9e"/></linearGradient>
<linearGradient id="hill" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ff6a4d"/><stop offset="1" stop-color="#e1332c"/></linearGradient>
<linearGradient id="coin" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#ffe98a"/><stop offset="1" stop-color="#ffc02e"/></linearGradient></defs>
<path d="M0 0h300v303H0z" fill="url(#paper)"/><g fill="#ffffff" fill-opacity=".5">${rays}</g>
<path d="M0 0h64C56 34 30 58 0 66z" fill="#ff6a4d"/><path d="M0 0h40C34 22 20 36 0 42z" fill="#e1332c"/>
<path d="M0 222c52-26 98-30 150-30s98 4 150 30v81H0z" fill="url(#hill)"/>
<path d="M0 222c52-26 98-30 150-30s98 4 150 30v7c-52-26-98-30-150-30S52 203 0 229z" fill="#ffd36b"/>
<circle cx="150" cy="64" r="52" fill="#ffffff" fill-opacity=".6"/>${coin(150, 64, 4)}
${coin(34, 196, 1.3)}${coin(262, 188, 1.6)}${coin(238, 206, 1)}${coin(58, 208, 0.8)}</svg>`;

export const BUTTON = `<svg viewBox="0 0 127 40" preserveAspectRatio="none"><defs>
<linearGradient id="gold" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff3c4"/><stop offset="1" stop-color="#ffc24a"/></linearGradient></defs>
<rect y="3" width="127" height="37" rx="18.5" fill="#b9221d"/><rect width="127" height="37" rx="18.5" fill="url(#gold)"/>
<path d="M18 4h91c6 0 10 3 12 7-4-3-8-4-14-4H20C14 7 10 8 6 11c2-4 6-7 12-7z" fill="#ffffff" fill-opacity=".8"/></svg>`;
