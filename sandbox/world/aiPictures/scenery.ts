// Draws the picture for a description: sky, landscape, animal or person, and style.
import { drawAvatar } from '../pictures/avatar';
import { type Chance, createChance } from '../pictures/paint';

import { animalOf } from './animals';
import { inLook, LOOKS } from './looks';

interface Canvas {
  width: number;
  height: number;
  chance: Chance;
}

type Draw = (canvas: Canvas) => string;

const gradient = (id: string, ...colours: string[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${colours
    .map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`;

const sky = (colours: string[], more: Draw): Draw => {
  const defs = `<defs>${gradient('air', ...colours)}</defs><rect width="100%" height="100%" fill="url(#air)"/>`;
  return (canvas) => defs + more(canvas);
};

const disc =
  (colour: string, radius: number): Draw =>
  ({ width, height, chance }) => {
    const [x, y] = [
      chance.between(width * 0.2, width * 0.8),
      chance.between(height * 0.14, height * 0.3),
    ];
    return (
      `<circle cx="${x}" cy="${y}" r="${radius * 1.7}" fill="${colour}" opacity=".25"/>` +
      `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`
    );
  };

/** Draws `count` small things at random places, between two heights of the picture (0: top, 1: bottom). */
const strewn =
  (
    count: number,
    top: number,
    bottom: number,
    draw: (x: number, y: number, chance: Chance) => string,
  ): Draw =>
  ({ width, height, chance }) =>
    Array.from({ length: count }, () =>
      draw(chance.between(0, width), chance.between(height * top, height * bottom), chance),
    ).join('');

const clouds = strewn(5, 0.08, 0.32, (x, y, chance) => {
  const size = chance.between(30, 64);
  return `<g fill="#fff" opacity=".85"><ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size * 0.3}"/><ellipse cx="${x + size * 0.3}" cy="${y - size * 0.22}" rx="${size * 0.5}" ry="${size * 0.34}"/></g>`;
});
const stars = strewn(90, 0, 0.6, (x, y, chance) => {
  const radius = chance.between(6, 26) / 10;
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" opacity="${chance.between(4, 10) / 10}"/>`;
});
const snowflakes = strewn(110, 0, 1, (x, y, chance) => {
  const radius = chance.between(2, 7);
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" opacity=".85"/>`;
});
const rain = strewn(
  80,
  0,
  1,
  (x, y) => `<path d="M${x} ${y}l-7 30" stroke="#e3eef7" stroke-width="2.500" opacity=".6"/>`,
);
const none: Draw = () => '';
const both =
  (first: Draw, second: Draw): Draw =>
  (canvas) =>
    first(canvas) + second(canvas);

interface Weather {
  words: RegExp;
  behind: Draw;
  before?: Draw;
}

const DAY: Weather = {
  words: /晴|蓝天|白天|夏/,
  behind: sky(['#6cc3f2', '#d9f3fb', '#fff7e2'], both(disc('#fff6c8', 38), clouds)),
};
const DUSK: Weather = {
  words: /日落|黄昏|晚霞|夕阳|日出/,
  behind: sky(['#4d5fa8', '#f0868a', '#ffd58a'], both(disc('#fff0bd', 50), clouds)),
};

const WEATHERS: Weather[] = [
  {
    words: /夜|星|月|宇宙|太空|银河/,
    behind: sky(['#0f1440', '#34368a', '#8b62b8'], both(stars, disc('#fff4cf', 40))),
  },
  DUSK,
  {
    words: /雪|冬|冰/,
    behind: sky(['#a9c5e2', '#e8f1fa'], disc('#ffffff', 34)),
    before: snowflakes,
  },
  { words: /雨|雾/, behind: sky(['#66788c', '#b9c8d3'], clouds), before: rain },
  DAY,
];

/** Waves of land or water, from back to front. */
const ridges =
  (tones: string[], top: number, height: number): Draw =>
  ({ width, height: full, chance }) =>
    tones
      .map((tone, i) => {
        const y = full * (top + ((1 - top) * i) / tones.length);
        const rise = () => chance.between(height * 0.4, height);
        const step = width / 4;
        return `<path fill="${tone}" d="M0 ${y}q${step / 2}-${rise()} ${step} 0t${step} 0q${step / 2}-${rise()} ${step} 0t${step} 0V${full}H0z"/>`;
      })
      .join('');

const peaks: Draw = ({ width, height, chance }) =>
  [0.16, 0.5, 0.84]
    .map((share, i) => {
      const [x, top] = [
        width * share + chance.between(-40, 40),
        height * (0.24 + chance.between(0, 12) / 100),
      ];
      const [foot, half] = [height * 0.74, chance.between(210, 290)];
      const at = (part: number) => `${half * part} ${(foot - top) * part}`;
      return (
        `<path fill="${['#7f9bb8', '#6382a5', '#8ea8c2'][i]}" d="M${x} ${top}l${at(1)}H${x - half}z"/>` +
        `<path fill="#fff" d="M${x} ${top}l${at(0.26)}-26-12-22 20-20-22-22 18-${half * 0.52 - 90}-4z"/>`
      );
    })
    .join('');

const towers: Draw = ({ width, height, chance }) =>
  Array.from({ length: Math.ceil(width / 64) }, (_, i) => {
    const tall = chance.between(height * 0.22, height * 0.54);
    const [x, top] = [i * 64, height * 0.86 - tall];
    const windows = Array.from({ length: Math.floor(tall / 34) }, (_row, row) => {
      const length = chance.pick([12, 30, 44]);
      return `<path d="M${x + 9} ${top + 22 + row * 32}h${length}" stroke="${chance.pick(['#ffe08a', '#ffd0e8', '#a6e8ff'])}" stroke-width="8"/>`;
    });
    return `<rect x="${x}" y="${top}" width="61" height="${height}" fill="${chance.pick(['#39447c', '#4a5796', '#2e3768'])}"/>${windows.join('')}`;
  }).join('') + `<path fill="#20264c" d="M0 ${height * 0.86}h${width}v${height}H0z"/>`;

const trees = (top: number, count: number): Draw =>
  strewn(count, top, top + 0.08, (x, y, chance) => {
    const size = chance.between(60, 120);
    const tone = chance.pick(['#2f7a55', '#3b8f62', '#256648']);
    return (
      `<path d="M${x} ${y}v${size * 0.5}" stroke="#6b4a34" stroke-width="10"/>` +
      `<path fill="${tone}" d="m${x} ${y - size * 1.3} ${size * 0.42} ${size * 0.7}h-${size * 0.16}l${size * 0.24} ${size * 0.66}h-${size}l${size * 0.24}-${size * 0.66}h-${size * 0.16}z"/>`
    );
  });

const flowers = strewn(60, 0.78, 1, (x, y, chance) => {
  const colour = chance.pick(['#ff8fa3', '#ffd166', '#ffffff', '#c58af0', '#ff9f5a']);
  return `<circle cx="${x}" cy="${y}" r="${chance.between(5, 12)}" fill="${colour}"/><circle cx="${x}" cy="${y}" r="3" fill="#fff3b0"/>`;
});

const boat: Draw = ({ width, height, chance }) => {
  const [x, y] = [chance.between(width * 0.2, width * 0.75), height * 0.66];
  return `<g transform="translate(${x} ${y}) scale(.9)"><path fill="#fff" d="m0-128 5 118h72zM-9-100v90h-54z"/><path fill="#b5523b" d="M-74-4H84L60 30H-48z"/></g>`;
};

const LANDS: { words: RegExp; draw: Draw }[] = [
  {
    words: /海|沙滩|岛|湖|船|鲸|鱼/,
    draw: both(
      both(ridges(['#5fb4cf', '#3f97bb'], 0.6, 26), boat),
      ridges(['#2f82a8', '#f3deb2'], 0.74, 30),
    ),
  },
  { words: /城|街|楼|赛博|未来|都市|霓虹/, draw: towers },
  { words: /雪|冰/, draw: both(peaks, ridges(['#d3e2ef', '#e8f1f8', '#ffffff'], 0.7, 70)) },
  { words: /山|峰|瀑/, draw: both(peaks, ridges(['#7fae8b', '#5c9468', '#3e7456'], 0.7, 70)) },
  {
    words: /林|树|鹿|木屋/,
    draw: both(
      ridges(['#8cc4a0', '#6aaa80'], 0.56, 70),
      both(trees(0.66, 12), ridges(['#4a8a5c'], 0.8, 40)),
    ),
  },
  { words: /沙漠|骆驼|荒/, draw: ridges(['#f2cf94', '#e6b56f', '#d39a52'], 0.58, 90) },
  {
    words: /花|草|田|春|园/,
    draw: both(ridges(['#b4dc94', '#93c978', '#76b45e'], 0.58, 80), flowers),
  },
];

const PERSON = /人像|肖像|头像|少女|女孩|女生|姑娘|公主|男孩|少年|男生|骑士|老人|宇航员/;
const WOMAN = /女|姑娘|公主/;

/** The portrait is at the lower edge of the picture. Its background is enlarged to fill the rest. */
function portrait(text: string, seed: string) {
  const drawing = drawAvatar(createChance(seed), WOMAN.test(text) ? 'woman' : 'man').replace(
    '<rect width="100%" height="100%"',
    '<rect x="-200" y="-200" width="600" height="400"',
  );
  return `<svg width="100%" height="100%" viewBox="0 0 200 200" preserveAspectRatio="xMidYMax meet" overflow="visible">${drawing}</svg>`;
}

function view(text: string, canvas: Canvas) {
  const { width, height, chance } = canvas;
  const weather = WEATHERS.find(({ words }) => words.test(text)) ?? chance.pick([DAY, DUSK]);
  const land = LANDS.find(({ words }) => words.test(text)) ?? chance.pick(LANDS);
  const animal = animalOf(text);
  const size = (Math.min(width, height) / 240) * (height > width ? 0.8 : 0.62);
  const place = `${width * (chance.between(36, 64) / 100) - 100 * size} ${height * 0.95 - 240 * size}`;
  return [
    weather.behind(canvas),
    land.draw(canvas),
    animal && `<g transform="translate(${place}) scale(${size})">${animal}</g>`,
    (weather.before ?? none)(canvas),
  ].join('');
}

/** Returns the same picture for the same text and turn. */
export function imagine(text: string, width: number, height: number, turn: number) {
  const seed = `${text}-${turn}`;
  const scale = 600 / Math.min(width, height);
  const canvas = { width: width * scale, height: height * scale, chance: createChance(seed) };
  const isPortrait = PERSON.test(text) && !animalOf(text);
  const drawing = isPortrait ? portrait(text, seed) : view(text, canvas);
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${canvas.width} ${canvas.height}">` +
    `${inLook(
      LOOKS.find(({ words }) => words.test(text)),
      drawing,
    )}</svg>`
  );
}
