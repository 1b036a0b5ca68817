// Goods, 400 by 400 units. The ground is at y = 320.
import { backdrop, type Chance, type Colours } from './paint';

/**
 * The keys are the motifs that a seed can begin with. Each function returns markup without a
 * background, in painting order: what comes later covers what came before. Many shapes therefore
 * run a few units under their neighbours, which hides the joints. Adding a key also changes which
 * object an unknown name picks.
 */
const MOTIFS: Record<string, (colours: Colours) => string> = {
  // The handle comes first, so the body, which reaches x = 268, hides both its ends at x = 262.
  cup: ({ main, light, dark }) =>
    `<path d="M262 176h24q40 4 36 48t-60 44" fill="none" stroke="${main}" stroke-width="20"/>
    <path fill="${main}" d="M112 150h156v120q-2 50-50 50h-56q-48 0-50-50z"/>
    <ellipse cx="190" cy="150" rx="78" ry="20" fill="${light}"/><ellipse cx="190" cy="153" rx="64" ry="13" fill="${dark}"/>
    <path d="M160 118q-14-18 0-34t0-34M210 118q-14-18 0-34t0-34" fill="none" stroke="${light}" stroke-width="9" stroke-linecap="round"/>`,
  teapot: ({ main, accent, dark }) =>
    `<path d="M284 186q56-10 50 40t-66 52" fill="none" stroke="${dark}" stroke-width="16"/>
    <path fill="${main}" d="M118 232 60 172l-18 8 56 96zM106 240q0-72 92-72t92 72q0 80-62 80h-60q-62 0-62-80z"/>
    <path fill="${dark}" d="M138 176q4-30 60-30t60 30z"/><circle cx="198" cy="136" r="14" fill="${accent}"/>
    <path d="M134 236q64 26 128 0" fill="none" stroke="${accent}" stroke-width="8"/>`,
  // The label is exactly as wide as the body, from 124 to 276. It must stay between y = 186 and
  // 292, where the sides are straight, or its corners would stick out.
  bottle: ({ main, light, accent, dark }) =>
    `<rect x="166" y="70" width="68" height="52" rx="8" fill="${dark}"/>
    <path fill="${main}" d="M160 120h80q36 20 36 66v106q0 28-28 28h-96q-28 0-28-28V186q0-46 36-66z"/>
    <rect x="124" y="200" width="152" height="78" fill="${light}"/><path fill="${accent}" d="M200 214q28 22 0 50-28-28 0-50z"/>`,
  // The parts mirror each other around x = 200: the left cup spans 72 to 128, the right one 272 to
  // 328. The cups start at y = 216 and cover the ends of the band at 236.
  headphones: ({ main, dark, accent }) =>
    `<path d="M96 236v-28q4-104 104-104t104 104v28" fill="none" stroke="${dark}" stroke-width="22"/>
    <rect x="72" y="216" width="56" height="104" rx="26" fill="${main}"/><rect x="272" y="216" width="56" height="104" rx="26" fill="${main}"/>
    <rect x="116" y="224" width="22" height="88" rx="11" fill="${accent}"/><rect x="262" y="224" width="22" height="88" rx="11" fill="${accent}"/>`,
  // The sole starts at y = 292, 8 units above the lower edge of the upper part, so that no gap
  // shows between them.
  shoe: ({ main, light, accent, dark }) =>
    `<path fill="${main}" d="M62 170q40 22 78-22l92 74q26 20 74 26 36 6 36 44v8H62q-14-70 0-130z"/>
    <path fill="${light}" d="M52 292h294q2 28-20 28H74q-22 0-22-28z"/><path fill="${accent}" d="M66 240q60 8 92 52H62z"/>
    <path d="m172 186-22 24M196 204l-22 24M220 224l-22 24" stroke="${dark}" stroke-width="9" stroke-linecap="round"/>`,
  // The beam is translucent and comes first. It starts at y = 190, just under the edge of the
  // shade at 192, and widens to 50 to 350 on the ground.
  lamp: ({ main, light, accent, dark }) =>
    `<path fill="${light}" opacity=".7" d="m120 190-70 130h300l-70-130z"/><path fill="${main}" d="M150 80h100l44 112H106z"/>
    <rect x="192" y="192" width="16" height="112" fill="${dark}"/><rect x="140" y="300" width="120" height="20" rx="10" fill="${dark}"/>
    <circle cx="200" cy="198" r="16" fill="${accent}"/>`,
  // The leaves are green in every palette; only the pot takes the palette's colours. The rim of
  // the pot covers the lower ends of the leaves.
  plant: ({ main, accent, light }) =>
    `<path fill="#5f9e57" d="M196 230q-90-10-100-104 92 4 100 104zM204 230q90-22 92-120-92 14-92 120zM200 226q-50-70 0-156 50 86 0 156z"/>
    <path fill="#86bf74" d="M200 226q-26-62 0-124 26 62 0 124z"/>
    <path fill="${main}" d="M130 228h140l-16 80q-3 12-16 12h-76q-13 0-16-12z"/><rect x="120" y="216" width="160" height="26" rx="8" fill="${accent}"/>
    <circle cx="200" cy="276" r="10" fill="${light}"/>`,
  // The icing ends in six drips with widths of 36, 35, 35, 35, 35 and 36. Together they make 212,
  // the width of the cake, so a change to one needs a change to another.
  cake: ({ main, light, accent, dark }) =>
    `<rect x="94" y="196" width="212" height="112" rx="14" fill="${main}"/><path fill="${light}" d="M94 206q0-34 34-34h144q34 0 34 34v26q-18 24-36 0-17 24-35 0-17 24-35 0-17 24-35 0-17 24-35 0-18 24-36 0z"/>
    <g fill="${accent}"><circle cx="140" cy="160" r="15"/><circle cx="200" cy="156" r="15"/><circle cx="260" cy="160" r="15"/></g>
    <path d="M200 142V96" stroke="${dark}" stroke-width="8"/><path fill="#ffc94d" d="M200 62q18 22 0 36-18-14 0-36z"/><rect x="70" y="306" width="260" height="14" rx="7" fill="${dark}"/>`,
  bag: ({ main, accent, dark, light }) =>
    `<path d="M152 132V96q48-42 96 0v36" fill="none" stroke="${dark}" stroke-width="16"/>
    <rect x="100" y="122" width="200" height="198" rx="44" fill="${main}"/><rect x="124" y="216" width="152" height="84" rx="18" fill="${accent}"/>
    <path d="M124 244h152" stroke="${light}" stroke-width="7"/><rect x="188" y="234" width="24" height="30" rx="6" fill="${light}"/><path d="M126 172h148" stroke="${dark}" stroke-width="7"/>`,
  // The straps end at y = 144 and 236, behind the case, which covers 108 to 272.
  watch: ({ main, light, accent, dark }) =>
    `<path fill="${main}" d="M156 60h88l12 84H144zM156 320h88l12-84H144z"/><circle cx="200" cy="190" r="82" fill="${dark}"/>
    <circle cx="200" cy="190" r="66" fill="${light}"/><path d="M200 190v-42M200 190l30 18" stroke="${dark}" stroke-width="9" stroke-linecap="round"/>
    <circle cx="200" cy="190" r="8" fill="${accent}"/><rect x="280" y="180" width="14" height="22" rx="5" fill="${accent}"/>`,
  // The lower corners of the hills have the same radius of 14 as the screen, so the hills don't
  // spill over the frame.
  phone: ({ main, light, accent, dark }) =>
    `<rect x="126" y="56" width="148" height="264" rx="24" fill="${dark}"/><rect x="137" y="68" width="126" height="240" rx="14" fill="${main}"/>
    <circle cx="226" cy="128" r="26" fill="${accent}"/><path fill="${light}" d="m137 258 46-60 34 38 20-20 26 32v46q0 14-14 14h-98q-14 0-14-14z"/>`,
  book: ({ main, light, accent, dark }) =>
    `<path fill="${dark}" d="M112 84h164q20 0 20 20v216H132q-20 0-20-20z"/><path fill="${light}" d="M126 290h162v22H134q-8 0-8-22z"/>
    <path fill="${main}" d="M112 84h164q12 0 12 12v194H132q-12 0-20 10z"/><rect x="146" y="124" width="112" height="56" rx="6" fill="${light}"/>
    <path d="M162 144h80M162 160h52" stroke="${accent}" stroke-width="7" stroke-linecap="round"/><circle cx="202" cy="234" r="24" fill="${accent}"/>`,
  // The fruit keeps its own colours in every palette and takes only the highlights from it. The
  // two lower circles both touch the ground: 246 + 74 and 254 + 66 are 320.
  fruit: ({ light }) =>
    `<circle cx="150" cy="246" r="74" fill="#f59a34"/><circle cx="256" cy="254" r="66" fill="#f07f2e"/><circle cx="206" cy="176" r="66" fill="#ffb347"/>
    <path fill="#5f9e57" d="M206 116q6-44 60-44-4 46-60 44z"/><path d="M206 120v-22" stroke="#6b4a2b" stroke-width="8"/>
    <g fill="${light}" opacity=".55"><ellipse cx="182" cy="150" rx="16" ry="9"/><ellipse cx="118" cy="218" rx="16" ry="9"/></g>`,
  shirt: ({ main, accent, light, dark }) =>
    `<path fill="${main}" d="m150 92-82 44 28 66 34-14v132h140V188l34 14 28-66-82-44q-50 40-100 0z"/>
    <path d="M150 92q50 44 100 0" fill="none" stroke="${dark}" stroke-width="10"/><path fill="${accent}" d="M130 224h140v30H130z"/><circle cx="226" cy="178" r="11" fill="${light}"/>`,
  // The seat is painted last and hides the tops of the legs and the lower edge of the back.
  chair: ({ main, accent, dark }) =>
    `<path d="m132 236-20 84M268 236l20 84M160 236v70M240 236v70" stroke="${dark}" stroke-width="13" stroke-linecap="round"/>
    <path fill="${main}" d="M126 76q74-32 148 0l-12 132H138z"/><rect x="112" y="200" width="176" height="42" rx="20" fill="${accent}"/>`,
  // The bowl hides the flat underside of the food, which lies at y = 206, below the rim at 200.
  bowl: ({ main, light, accent, dark }) =>
    `<path d="m250 66 60 116M284 62l38 112" stroke="${dark}" stroke-width="9" stroke-linecap="round"/>
    <path fill="${light}" d="M104 206q6-58 50-54 22-36 62-14 52-10 68 68z"/><path fill="${main}" d="M76 200h248q-8 96-84 108v12h-80v-12q-76-12-84-108z"/>
    <path d="M92 232q108 26 216 0" fill="none" stroke="${accent}" stroke-width="9"/>`,
  bear: ({ main, light, accent, dark }) =>
    `<g fill="${main}"><circle cx="146" cy="98" r="28"/><circle cx="254" cy="98" r="28"/><ellipse cx="200" cy="252" rx="76" ry="68"/><circle cx="118" cy="232" r="26"/><circle cx="282" cy="232" r="26"/><circle cx="148" cy="300" r="30"/><circle cx="252" cy="300" r="30"/><circle cx="200" cy="144" r="74"/></g>
    <ellipse cx="200" cy="168" rx="34" ry="26" fill="${light}"/><ellipse cx="200" cy="258" rx="42" ry="40" fill="${light}"/>
    <g fill="${dark}"><circle cx="172" cy="134" r="8"/><circle cx="228" cy="134" r="8"/><ellipse cx="200" cy="158" rx="11" ry="8"/></g><path fill="${accent}" d="m200 214-34-16v34zM200 214l34-16v34z"/>`,
  // The rings of the lens go from the largest to the smallest, with radii of 70, 52 and 28; in
  // another order the large ones would cover the small ones.
  camera: ({ main, light, accent, dark }) =>
    `<path fill="${dark}" d="m146 128 16-32h76l16 32z"/><rect x="70" y="124" width="260" height="190" rx="28" fill="${main}"/>
    <path fill="${dark}" d="M70 176h260v24H70z" opacity=".5"/><circle cx="200" cy="218" r="70" fill="${light}"/><circle cx="200" cy="218" r="52" fill="${dark}"/>
    <circle cx="200" cy="218" r="28" fill="${accent}"/><circle cx="184" cy="200" r="10" fill="${light}"/><circle cx="298" cy="152" r="10" fill="${accent}"/>`,
  // The steps of the mountain line, 62 + 44 + 28 + 66, add up to 200, the width of the canvas, and
  // the line returns to its lower edge at y = 252.
  painting: ({ main, light, accent, dark }) =>
    `<path d="M200 70v60M150 240l-46 80M250 240l46 80M200 260v60" stroke="${dark}" stroke-width="13" stroke-linecap="round"/>
    <rect x="88" y="96" width="224" height="168" rx="6" fill="${dark}"/><rect x="100" y="108" width="200" height="144" fill="${light}"/>
    <circle cx="248" cy="146" r="18" fill="${accent}"/><path fill="${main}" d="m100 252 62-86 44 54 28-28 66 60z"/>`,
  mirror: ({ main, light, accent, dark }) =>
    `<rect x="188" y="244" width="24" height="64" fill="${dark}"/><rect x="136" y="304" width="128" height="16" rx="8" fill="${dark}"/>
    <ellipse cx="200" cy="162" rx="88" ry="102" fill="${main}"/><ellipse cx="200" cy="162" rx="70" ry="84" fill="${light}"/>
    <path d="m160 178 52-68M178 210l70-92" stroke="${accent}" stroke-width="10" stroke-linecap="round" opacity=".6"/>`,
  notebook: ({ main, light, accent, dark }) =>
    `<rect x="106" y="80" width="170" height="240" rx="14" fill="${main}"/><rect x="134" y="80" width="142" height="240" rx="10" fill="${light}"/>
    <path d="M156 130h96M156 164h96M156 198h60" stroke="${main}" stroke-width="8" stroke-linecap="round"/>
    <g fill="${dark}"><rect x="94" y="112" width="30" height="12" rx="6"/><rect x="94" y="192" width="30" height="12" rx="6"/><rect x="94" y="272" width="30" height="12" rx="6"/></g>
    <path fill="${accent}" d="m306 128 24 14-80 138-28 18 4-32z"/>`,
  // Six scallops, 45 or 44 wide, span the 268 units from x = 334 back to 66. The light panel
  // repeats the curves of the middle two, from 245 to 155, so both edges coincide.
  umbrella: ({ main, light, accent, dark }) =>
    `<path d="M200 180v112q0 28 26 28t26-26" fill="none" stroke="${dark}" stroke-width="13" stroke-linecap="round"/>
    <path fill="${main}" d="M66 202Q76 82 200 78q124 4 134 124-22-22-45 0-22-22-44 0-22-22-45 0-22-22-45 0-22-22-44 0-23-22-45 0z"/>
    <path fill="${light}" d="M155 202q0-90 45-124 45 34 45 124-22-22-45 0-22-22-45 0z"/><path d="M200 78V62" stroke="${accent}" stroke-width="12" stroke-linecap="round"/>`,
};

/** Draws the motif; if the name is unknown, a random one. */
export function drawObject(chance: Chance, motif: string, colours: Colours) {
  // Only an unknown name uses up a random number here. A known motif leaves the series as it was
  // for later calls.
  const draw = MOTIFS[motif] ?? chance.pick(Object.values(MOTIFS));
  // The shadow is centred on the ground line and painted first, so the object stands on it. The
  // colours come from the caller, so that object and background can share a palette.
  return `<ellipse cx="200" cy="320" rx="140" ry="14" fill="${colours.dark}" opacity=".16"/>${draw(colours)}`;
}

export function drawGoods(chance: Chance, motif: string) {
  const colours = chance.colours();
  // The radius is drawn after the palette and before the object. Swapping these steps would change
  // the pictures of existing seeds.
  const disc = `<circle cx="200" cy="196" r="${chance.between(140, 165)}" fill="${colours.light}" opacity=".6"/>`;
  return backdrop(colours.sky) + disc + drawObject(chance, motif, colours);
}
