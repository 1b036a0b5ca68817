// The styles of the generated pictures: SVG filters for a drawing or a photo.
export interface Look {
  value: string;
  label: string;
  /** The words in a description that select this style. */
  words: RegExp;
  /** The SVG content of the filter. */
  filter: string;
}

/** A curve for each colour channel, from dark to light. */
const curves = (kind: 'table' | 'discrete', red: string, green = red, blue = red) =>
  `<feComponentTransfer><feFuncR type="${kind}" tableValues="${red}"/>` +
  `<feFuncG type="${kind}" tableValues="${green}"/><feFuncB type="${kind}" tableValues="${blue}"/></feComponentTransfer>`;

const saturate = (amount: number) => `<feColorMatrix type="saturate" values="${amount}"/>`;

/** Brush strokes. The original drawing is below them, since they leave gaps at the edges. */
const brush = (size: number, reach: number) =>
  `<feTurbulence type="fractalNoise" baseFrequency="${size}" numOctaves="2" seed="4" result="strokes"/>` +
  `<feDisplacementMap in="SourceGraphic" in2="strokes" scale="${reach}" xChannelSelector="R" yChannelSelector="G" result="painted"/>` +
  '<feMerge><feMergeNode in="SourceGraphic"/><feMergeNode in="painted"/></feMerge>';

const STEPS = '.05 .2 .34 .48 .62 .76 .88 .98';

export const LOOKS: Look[] = [
  {
    value: 'anime',
    label: '日系动漫',
    words: /动漫|二次元|卡通|插画/,
    filter: '<feGaussianBlur stdDeviation="1.6"/>' + saturate(1.7) + curves('discrete', STEPS),
  },
  {
    value: 'oil',
    label: '厚涂油画',
    words: /油画|厚涂|梵高|莫奈/,
    filter: brush(0.03, 13) + saturate(1.4),
  },
  {
    value: 'watercolor',
    label: '清透水彩',
    words: /水彩|淡彩|清新/,
    filter: brush(0.014, 16) + saturate(0.85) + curves('table', '.22 .62 .9 1'),
  },
  {
    value: 'sketch',
    label: '铅笔素描',
    words: /素描|线稿|铅笔/,
    filter:
      saturate(0) +
      '<feConvolveMatrix order="3" kernelMatrix="-1 -1 -1 -1 8 -1 -1 -1 -1" preserveAlpha="true"/>' +
      curves('table', '.98 .45 .2 .1', '.97 .45 .2 .1', '.94 .45 .22 .12'),
  },
  {
    value: 'ink',
    label: '国风水墨',
    words: /水墨|国风|国画|古风/,
    filter:
      brush(0.02, 14) +
      saturate(0.1) +
      curves('table', '.06 .3 .72 .98', '.07 .3 .7 .95', '.1 .3 .64 .87'),
  },
  {
    value: 'cyber',
    label: '赛博霓虹',
    words: /赛博|霓虹|未来|科幻|机甲/,
    filter: saturate(0.2) + curves('table', '.06 .45 .98 .8', '.02 .12 .45 1', '.2 .62 .8 1'),
  },
  {
    value: 'retro',
    label: '复古海报',
    words: /复古|怀旧|胶片/,
    filter: saturate(0.3) + curves('discrete', '.2 .55 .83 .96', '.16 .4 .68 .9', '.2 .32 .5 .76'),
  },
  {
    value: 'dream',
    label: '梦幻童话',
    words: /梦幻|童话|仙|唯美/,
    filter:
      '<feGaussianBlur stdDeviation="9" result="glow"/><feBlend in="SourceGraphic" in2="glow" mode="screen"/>' +
      curves('table', '.06 .5 .98', '0 .42 .9', '.14 .58 1'),
  },
  {
    value: 'papercut',
    label: '剪纸红韵',
    words: /剪纸|春节|喜庆/,
    filter:
      '<feGaussianBlur stdDeviation="2"/>' +
      saturate(0) +
      curves('discrete', '.55 .76 .88 .97 1', '.03 .1 .2 .72 .93', '.06 .12 .18 .6 .84'),
  },
];

export const inLook = (look: Look | undefined, drawing: string) =>
  look
    ? `<defs><filter id="look" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB">${look.filter}</filter></defs>` +
      `<g filter="url(#look)">${drawing}</g>`
    : drawing;
