// Random numbers that are always the same for a seed, and palettes of matching colours.
export interface Colours {
  /** The colours at the top and at the bottom of the background. */
  sky: [string, string];
  main: string;
  accent: string;
  dark: string;
  light: string;
}

/**
 * A palette is picked by its position, so adding, removing or moving one recolours the pictures of
 * existing seeds.
 */
const COLOURS: Colours[] = [
  {
    sky: ['#ffe9d6', '#ffd0b0'],
    main: '#f0724a',
    accent: '#2f7f79',
    dark: '#7a3320',
    light: '#fff6ec',
  },
  {
    sky: ['#dff3ee', '#b5e0d6'],
    main: '#2a9d8f',
    accent: '#f4a261',
    dark: '#1c5a53',
    light: '#f5fffb',
  },
  {
    sky: ['#e6ebff', '#c5d0fb'],
    main: '#5b74e0',
    accent: '#ffb84d',
    dark: '#2f3f8f',
    light: '#f7f9ff',
  },
  {
    sky: ['#ffe6ec', '#ffc4d2'],
    main: '#e8607f',
    accent: '#6a8fd8',
    dark: '#8e2c48',
    light: '#fff6f8',
  },
  {
    sky: ['#fff3d1', '#ffe09a'],
    main: '#f2a51e',
    accent: '#d9574a',
    dark: '#85560a',
    light: '#fffbef',
  },
  {
    sky: ['#e9f5d8', '#cbe6a8'],
    main: '#6fa832',
    accent: '#e8824a',
    dark: '#3d611a',
    light: '#fafff2',
  },
  {
    sky: ['#f0e6fb', '#dac5f4'],
    main: '#8f63c9',
    accent: '#f2b33d',
    dark: '#54347f',
    light: '#fbf7ff',
  },
  {
    sky: ['#dcf0fb', '#b0dbf3'],
    main: '#3a97cc',
    accent: '#f28a6a',
    dark: '#1e5879',
    light: '#f4fbff',
  },
];

/**
 * The whole state comes from the seed and lives in this closure, so two generators never disturb
 * each other, and equal seeds give equal series.
 */
export function createChance(seed: string) {
  let state = 2166136261;
  // `Math.imul` keeps the product to 32 bits; an ordinary product could grow too large to be
  // exact.
  for (const letter of seed) state = Math.imul(state ^ letter.codePointAt(0)!, 16777619);
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed);
    // `>>> 0` makes the number unsigned, so the result is at least 0 and below 1. A negative one
    // would give `pick` an index outside the list.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
  // The list must not be empty: the result would be undefined, which the type hides.
  const pick = <Item>(items: readonly Item[]): Item => items[Math.floor(next() * items.length)]!;
  return {
    pick,
    // Both limits can come up, but each about half as often as a number between them.
    between: (least: number, most: number) => Math.round(least + next() * (most - least)),
    colours: () => pick(COLOURS),
  };
}

export type Chance = ReturnType<typeof createChance>;

/** A background with a gradient. */
export const backdrop = ([top, bottom]: [string, string]) =>
  `<defs><linearGradient id="sky" x2="0.3" y2="1"><stop stop-color="${top}"/>` +
  `<stop offset="1" stop-color="${bottom}"/></linearGradient></defs>` +
  `<rect width="100%" height="100%" fill="url(#sky)"/>`;
