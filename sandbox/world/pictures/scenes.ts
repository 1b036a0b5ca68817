// Shops, landscapes and banners.
import { drawObject } from './goods';
import { backdrop, type Chance } from './paint';

/** The front of a shop, 600 by 400 units. */
export function drawShop(chance: Chance) {
  const { sky, main, accent, dark, light } = chance.colours();
  const wall = chance.pick(['#fbf3e6', '#f3e7da', '#e9eef0', '#f6ece9', '#e8efe3']);
  const stripes = Array.from({ length: 8 }, (_, i) => {
    const x = 100 + i * 50;
    return `<path fill="${i % 2 ? light : main}" d="M${x} 150h50v44q-25 30-50 0z"/>`;
  });
  const doorX = chance.pick([130, 380]);
  // The window takes the side that the door leaves free: a door from 130 to 218 puts it at 230 to
  // 470, a door from 380 to 468 at 130 to 370.
  const windowX = doorX === 130 ? 230 : 130;
  // The goods stand on one line at y=310, whatever their height, and the last ends 216 units into
  // the window of 240. The window is opaque, so they have to be painted after it.
  const shelf = [0, 1, 2].map((i) => {
    const height = chance.between(30, 62);
    const colour = chance.pick([main, accent, dark]);
    const x = windowX + 26 + i * 72;
    return `<rect x="${x}" y="${310 - height}" width="46" height="${height}" rx="${chance.pick([4, 14, 22])}" fill="${colour}"/>`;
  });
  return [
    backdrop(sky),
    `<rect y="350" width="600" height="50" fill="#d9cfc4"/><rect x="90" y="70" width="420" height="284" rx="6" fill="${wall}"/>`,
    `<rect x="150" y="88" width="300" height="46" rx="8" fill="${dark}"/>`,
    `<path d="M190 111h${chance.between(130, 220)}" stroke="${light}" stroke-width="12" stroke-linecap="round"/><circle cx="172" cy="111" r="8" fill="${accent}"/>`,
    `<rect x="${doorX}" y="210" width="88" height="144" rx="4" fill="${dark}"/><rect x="${doorX + 10}" y="220" width="68" height="92" fill="#cfe6ee"/><circle cx="${doorX + 74}" cy="328" r="5" fill="${accent}"/>`,
    `<rect x="${windowX}" y="212" width="240" height="106" rx="4" fill="#e3f1f5" stroke="${dark}" stroke-width="8"/>`,
    ...shelf,
    ...stripes,
    `<g fill="#6aa35c"><circle cx="74" cy="318" r="26"/><circle cx="528" cy="318" r="26"/></g><g fill="${accent}"><path d="M54 330h40l-6 30H60zM508 330h40l-6 30h-28z"/></g>`,
  ].join('');
}

/** Rows of hills, from back to front. */
function hills(chance: Chance, tones: readonly string[], top: number) {
  return tones
    .map((tone, i) => {
      const y = top + i * 80;
      const [a, b, c] = [chance.between(-70, 50), chance.between(-50, 70), chance.between(-60, 40)];
      // The curve starts at y + a and changes by -a, so its halves meet at exactly y, where t
      // mirrors the bend and avoids a kink. With y=360, a=20 and b=10 it starts at 380, bends
      // towards 300, passes 360 and bends towards 420. Each hill is filled down to 600, so the
      // nearer ones must be painted later.
      return `<path fill="${tone}" d="M0 ${y + a}q150 ${-90 + b} 300 ${-a}t300 ${c}V600H0z"/>`;
    })
    .join('');
}

/**
 * The ranges keep the whole disc in the picture: at least 120 - 58 = 62 units from the sides and
 * 52 from the top.
 */
const sun = (chance: Chance, colour: string) =>
  `<circle cx="${chance.between(120, 480)}" cy="${chance.between(110, 200)}" r="${chance.between(36, 58)}" fill="${colour}"/>`;

const VIEWS: Record<string, (chance: Chance) => string> = {
  mountain: (chance) => {
    // x and y are the tip, and the foot is at 460. The minus before the height is part of the
    // string, so y must be less than 460. The snow reaches 22% down both slopes: for width 230 and
    // y=200 its ends are 50.6 units aside and 57.2 below the tip.
    const peak = (x: number, y: number, width: number, tone: string) =>
      `<path fill="${tone}" d="m${x - width} 460 ${width}-${460 - y} ${width} ${460 - y}z"/>` +
      `<path fill="#fff" d="m${x} ${y} ${width * 0.22} ${(460 - y) * 0.22}-${width * 0.1}-8-${width * 0.12} 22-${width * 0.12}-22-${width * 0.1} 8z"/>`;
    return (
      backdrop(['#bfe0f5', '#fbeedd']) +
      sun(chance, '#fff3c9') +
      peak(chance.between(120, 220), 200, 230, '#8fa9c4') +
      peak(chance.between(360, 470), 150, 260, '#6f8fb3') +
      hills(chance, ['#7fae7b', '#5c9468', '#3e7456'], 360)
    );
  },
  sea: (chance) => {
    // Sails and hull are all placed from x, so that the boat moves as a whole. It spans x - 70 to
    // x + 80.
    const x = chance.between(180, 420);
    return (
      backdrop(['#ffd9a8', '#ff9d7e']) +
      sun(chance, '#fff1c4') +
      '<path fill="#4f9db8" d="M0 330h600v270H0z"/><path fill="#3b86a6" d="M0 400q75-18 150 0t150 0 150 0 150 0v200H0z"/>' +
      '<path fill="#f4dfb4" d="M0 520q160-50 330-10t270-10v100H0z"/>' +
      `<path fill="#fff" d="m${x} 220 4 118h70zM${x - 8} 246v92h-52z"/><path fill="#a5523f" d="M${x - 70} 346h150l-24 34h-98z"/>`
    );
  },
  city: (chance) => {
    const towers = Array.from({ length: 9 }, (_, i) => {
      const height = chance.between(130, 330);
      const x = i * 70 - 12;
      // One row for each full 46 units of height, but 40 units between rows: a tower of 130 has 2
      // rows, one of 330 has 7, and the last row stays on the wall.
      const windows = Array.from(
        { length: Math.floor(height / 46) },
        (_row, row) =>
          `<path d="M${x + 14} ${520 - height + row * 40}h${chance.pick([16, 42])}" stroke="#ffe08a" stroke-width="9"/>`,
      );
      // The foot is at 610 for every height, below the edge of the picture, so no gap can show
      // under a tower.
      return `<rect x="${x}" y="${490 - height}" width="66" height="${height + 120}" fill="${chance.pick(['#3d4f7c', '#4a5f91', '#34446d', '#55699c'])}"/>${windows.join('')}`;
    });
    return (
      backdrop(['#2f3566', '#f08c7d']) +
      sun(chance, '#fde7c0') +
      towers.join('') +
      '<path fill="#262e50" d="M0 560h600v40H0z"/>'
    );
  },
  field: (chance) => {
    const flowers = Array.from(
      { length: 46 },
      () =>
        `<circle cx="${chance.between(0, 600)}" cy="${chance.between(430, 590)}" r="${chance.between(5, 12)}" fill="${chance.pick(['#f6c945', '#fff', '#ef7d8e', '#f59a4a'])}"/>`,
    );
    return (
      backdrop(['#a9dcf2', '#eef8e4']) +
      '<g fill="#fff" opacity=".9"><ellipse cx="150" cy="130" rx="80" ry="24"/><ellipse cx="200" cy="112" rx="52" ry="28"/><ellipse cx="440" cy="190" rx="76" ry="20"/></g>' +
      hills(chance, ['#a8d08a', '#86bd6e', '#6aa858'], 340) +
      flowers.join('')
    );
  },
  table: (chance) => {
    const { light } = chance.colours();
    // A function, so that each plate picks its own food; light is picked once and shared by the
    // plates.
    const food = () => chance.pick(['#e8824a', '#d9574a', '#f2b33d', '#9a5f3c', '#c3d069']);
    const plate = (x: number, y: number, r: number) =>
      `<circle cx="${x}" cy="${y + 8}" r="${r}" fill="#000" opacity=".12"/><circle cx="${x}" cy="${y}" r="${r}" fill="#fff"/>` +
      `<circle cx="${x}" cy="${y}" r="${r * 0.76}" fill="${light}"/><circle cx="${x}" cy="${y}" r="${r * 0.6}" fill="${food()}"/>` +
      `<g fill="#fff" opacity=".5"><circle cx="${x - r * 0.2}" cy="${y - r * 0.2}" r="${r * 0.1}"/><circle cx="${x + r * 0.25}" cy="${y + r * 0.1}" r="${r * 0.07}"/></g>` +
      `<path fill="#6aa858" d="M${x} ${y}q${r * 0.3}-${r * 0.3} ${r * 0.4} 0-${r * 0.2} ${r * 0.2}-${r * 0.4} 0z"/>`;
    // The centres are farther apart than the radii add up to, so no plate covers another: the
    // first and the third are 263 apart, with radii of 150 + 90 = 240.
    return (
      backdrop(['#d9a878', '#c08a5a']) +
      '<path d="M0 150h600M0 300h600M0 450h600" stroke="#a8744a" stroke-width="5" opacity=".5"/>' +
      plate(210, 220, 150) +
      plate(460, 400, 120) +
      plate(170, 480, 90) +
      plate(480, 130, 76)
    );
  },
};

/** A landscape for a post, 600 by 600 units. */
export function drawPost(chance: Chance, motif: string) {
  // A motif that VIEWS lacks, also an empty one, gets a random view. For a known one pick isn't
  // called.
  return (VIEWS[motif] ?? chance.pick(Object.values(VIEWS)))(chance);
}

/**
 * Works in a single pass, so the ampersand of a new entity isn't replaced again. Quotes stay as
 * they are: the result fits between tags, not in an attribute.
 */
const escape = (text: string) => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** A banner, 750 by 320 units. With a text, the motif is on the right. */
export function drawBanner(chance: Chance, motif: string, text: string) {
  const colours = chance.colours();
  const { main, dark, light } = colours;
  const middle = text ? 598 : 375;
  // The object gets light as its main colour and accent as its dark one, because the backdrop
  // already uses main and dark. Halo and object are both placed from middle and move together.
  return [
    backdrop([main, dark]),
    `<g fill="${light}" opacity=".13"><circle cx="${middle - 8}" cy="150" r="190"/><circle cx="${chance.between(20, 200)}" cy="330" r="120"/><circle cx="330" cy="-20" r="90"/></g>`,
    `<g transform="translate(${middle - 136} 28) scale(.68)">${drawObject(chance, motif, { ...colours, main: light, dark: colours.accent })}</g>`,
    `<text x="72" y="178" font-family="PingFang SC, Noto Sans CJK SC, sans-serif" font-size="50" font-weight="700" fill="#fff">${escape(text)}</text>`,
  ].join('');
}
