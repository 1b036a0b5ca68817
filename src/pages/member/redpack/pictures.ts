// The drawings of the red-packet activity.
const svg = (width: number, height: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${drawing}</svg>`;

const wheel = (x: number) =>
  `<circle cx="${x}" cy="114" r="29" fill="#2a1d1a"/><circle cx="${x}" cy="114" r="21" fill="#fff3cf"/>` +
  `<circle cx="${x}" cy="114" r="17" fill="#b9842c"/>` +
  `<path stroke="#fff3cf" stroke-width="4.5" stroke-linecap="round" d="M${x} 114v-17M${x} 114l16-6M${x} 114l10 14M${x} 114l-10 14M${x} 114l-16-6"/>` +
  `<circle cx="${x}" cy="114" r="5" fill="#fff"/>`;

const CAR_BODY =
  'M18 108C13 92 16 80 27 72L44 63c20-4 42-6 62-11C140 27 178 17 216 17c36 1 62 19 86 37 40 4 84 12 102 33 7 9 6 19 1 26' +
  'l-49 1a34 34 0 0 0-68 0l-156 2a34 34 0 0 0-68-1z';

/** The prize, a car with a bow on its roof: 420 wide, 172 high. */
export const carDrawing =
  '<defs><linearGradient id="paint" x2="0" y2="1"><stop stop-color="#fff6d2"/><stop offset=".42" stop-color="#ffd257"/>' +
  '<stop offset="1" stop-color="#d98a10"/></linearGradient><linearGradient id="glass" x2="1" y2="1">' +
  '<stop stop-color="#7d4a3c"/><stop offset="1" stop-color="#33191a"/></linearGradient></defs>' +
  '<g transform="translate(0 24)"><ellipse cx="212" cy="141" rx="196" ry="7" fill="#5c0010" opacity=".45"/>' +
  '<path fill="#a85f08" d="m16 60 46-11 3 7-36 12z"/>' +
  `<path fill="url(#paint)" d="${CAR_BODY}"/>` +
  '<path fill="#b56a0a" opacity=".55" d="M132 104h156v10l-156 2z"/>' +
  '<path fill="url(#glass)" d="M128 54c22-18 48-27 75-28l-3 29zM211 26c30 1 52 14 74 30l-77-1z"/>' +
  '<path fill="#fff" opacity=".28" d="m222 27 16 4-14 24h-12zM150 41l13-7-8 20h-11z"/>' +
  '<path fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity=".75" d="M46 76c90-13 236-14 322 0"/>' +
  '<path fill="none" stroke="#a85f08" stroke-width="2" stroke-linecap="round" d="M205 58q-5 24 0 46M178 72h16"/>' +
  '<path fill="#fff" d="M372 70c16 4 26 11 30 20l-17-3c-7-4-12-10-13-17z"/>' +
  '<path fill="#f2323c" d="m19 86 12-11 9 3-18 15z"/>' +
  `${wheel(98)}${wheel(322)}` +
  '<path fill="#c90f24" d="m206 16-16 22 8 1 4 7 10-26zM218 16l16 22-8 1-4 7-10-26z"/>' +
  '<path fill="#f2323c" d="M210 12c-14-26-44-28-42-10 1 14 26 16 42 10zM214 12c14-26 44-28 42-10-1 14-26 16-42 10z"/>' +
  '<path fill="#a50a1c" d="M208 11c-10-13-28-16-29-9 0 8 16 10 29 9zM216 11c10-13 28-16 29-9 0 8-16 10-29 9z"/>' +
  '<circle cx="212" cy="12" r="8" fill="#ff5a55"/></g>';

export const CAR = { markup: svg(420, 172, carDrawing), shape: 420 / 172 };

/** Beams of light that meet in the middle of a square. */
export const raysDrawing = (side: number, color: string) => {
  const middle = side / 2;
  const at = (turn: number) =>
    `${(middle + side * Math.cos(turn)).toFixed(1)} ${(middle + side * Math.sin(turn)).toFixed(1)}`;
  const beams = Array.from({ length: 14 }, (_, index) => {
    const turn = ((index - 0.25) * Math.PI) / 7;
    return `M${middle} ${middle}L${at(turn)} ${at(turn + Math.PI / 14)}z`;
  });
  return `<path fill="${color}" d="${beams.join('')}"/>`;
};

export const RAYS = svg(400, 400, raysDrawing(400, '#ffd98a'));

const coin = (x: number, y: number, r: number) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="#e89a14"/><circle cx="${x}" cy="${y - r * 0.12}" r="${r * 0.9}" fill="#ffd257"/>` +
  `<rect x="${x - r * 0.26}" y="${y - r * 0.38}" width="${r * 0.52}" height="${r * 0.52}" fill="#e89a14"/>`;

const PAPER = ['#ffe08a', '#ff9f8a', '#fff4dc', '#ffc23d', '#ff7d6b'];

/** Falling coins and paper. The lower edge matches the upper one, so that copies can follow each other. */
export const showerDrawing = Array.from({ length: 42 }, (_, index) => {
  const [x, y] = [10 + ((index * 137 + (index % 4) * 31) % 365), 10 + index * 10];
  if (index % 6 === 0) return coin(x, y, 5 + (index % 4));
  const turn = (index * 47) % 180;
  const size = index % 3 ? 'width="4" height="9"' : 'width="6" height="6"';
  return `<rect x="${x}" y="${y}" ${size} rx="1" fill="${PAPER[index % PAPER.length]}" transform="rotate(${turn} ${x} ${y})"/>`;
}).join('');

export const SHOWER = { markup: svg(390, 430, showerDrawing), shape: 390 / 430 };

/** A hand that is about to press. */
export const HAND = svg(
  48,
  48,
  '<path fill="#fff" stroke="#c2410c" stroke-width="2" stroke-linejoin="round" d="M17 26V9a4 4 0 0 1 8 0v12l1-1a3.6 3.6 0 0 1 6 2 3.6 3.6 0 0 1 6 2 3.5 3.5 0 0 1 5 3v7c0 7-5 11-12 11h-4c-5 0-8-2-10-6l-7-11c-2-4 3-7 6-4z"/>' +
    '<path fill="none" stroke="#ffb199" stroke-width="2" stroke-linecap="round" d="M26 21v6M32 23v5M38 25v4"/>' +
    '<path fill="none" stroke="#fff3c4" stroke-width="2.5" stroke-linecap="round" d="M10 9 7 7M13 4l-1-3M31 6l3-3"/>',
);

export const COINS = svg(
  64,
  64,
  '<path fill="#f2323c" d="M14 28h36l6 22q1 10-10 10H18Q7 60 8 50z"/><path fill="#c90f24" d="M12 24h40q4 0 4 4t-4 4H12q-4 0-4-4t4-4z"/>' +
    `${coin(22, 18, 8)}${coin(42, 18, 8)}${coin(32, 12, 9)}` +
    '<circle cx="32" cy="46" r="9" fill="#ffd257"/><path fill="none" stroke="#b5560a" stroke-width="2.5" stroke-linecap="round" d="m28 41 4 5 4-5M32 46v6M28 48h8"/>',
);

export const FRIENDS = svg(
  64,
  64,
  '<circle cx="44" cy="22" r="9" fill="#ffc23d"/><path fill="#ffc23d" d="M30 54q0-20 14-20t16 20z"/>' +
    '<circle cx="24" cy="22" r="11" fill="#ff6a4d"/><path fill="#ff6a4d" d="M4 58q0-23 20-23t20 23z"/>' +
    '<path fill="#fff" d="M24 52c-12-8-6-15 0-9 6-6 12 1 0 9z"/>',
);

/** A dashed circle that fills a square. */
export const ring = (side: number) =>
  svg(
    side,
    side,
    `<circle cx="${side / 2}" cy="${side / 2}" r="${side / 2 - 1}" fill="#fff8f2" stroke="#ffa48c" stroke-width="1.5" stroke-dasharray="5 5"/>`,
  );
