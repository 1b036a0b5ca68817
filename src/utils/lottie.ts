// Builds Lottie animations: shapes, layers and values that change over time.
type Numbers = readonly number[];

/** A constant value, or key frames between which the value changes. */
export type Motion = Numbers | { at: number; value: Numbers }[];

const isMoving = (motion: Motion): motion is { at: number; value: Numbers }[] =>
  typeof motion[0] === 'object';

const EASE = { o: { x: 0.4, y: 0 }, i: { x: 0.6, y: 1 } };

const valueOf = (motion: Motion) =>
  isMoving(motion)
    ? { a: 1, k: motion.map(({ at, value }) => ({ t: at, s: value, ...EASE })) }
    : { a: 0, k: motion.length === 1 ? motion[0] : motion };

const colorOf = (hex: string) => [
  ...[1, 3, 5].map((start) => parseInt(hex.slice(start, start + 2), 16) / 255),
  1,
];

export const fill = (hex: string) => ({ ty: 'fl', c: valueOf(colorOf(hex)), o: valueOf([100]) });

export const stroke = (hex: string, width: number) => ({
  ty: 'st',
  c: valueOf(colorOf(hex)),
  o: valueOf([100]),
  w: valueOf([width]),
  lc: 2,
  lj: 2,
});

export const box = (size: Motion, centre: Motion, radius = 0) => ({
  ty: 'rc',
  s: valueOf(size),
  p: valueOf(centre),
  r: valueOf([radius]),
});

export const disc = (size: number, centre: Numbers) => ({
  ty: 'el',
  s: valueOf([size, size]),
  p: valueOf(centre),
});

/** `v` are the points; `i` and `o` are the curve handles before and after each point, relative to it. */
const curve = (isClosed: boolean, v: Numbers[], i: Numbers[], o: Numbers[]) => ({
  ty: 'sh',
  ks: { a: 0, k: { c: isClosed, v, i, o } },
});

/** A line through points, closed or open. */
export function path(points: Numbers[], isClosed = false) {
  const straight = () => points.map(() => [0, 0]);
  return curve(isClosed, points, straight(), straight());
}

/** Converts an SVG path. Only M, L, C and Z with absolute numbers are supported. */
export function outline(text: string) {
  const points: Numbers[] = [];
  const [into, out]: [Numbers[], Numbers[]] = [[], []];
  const add = (point: Numbers, before: Numbers = point) => {
    points.push(point);
    into.push(less(before, point));
    out.push([0, 0]);
  };
  for (const [, letter, numbers = ''] of text.matchAll(/([MLC])([^MLCZ]*)/g)) {
    const [first, second, third] = pairs(numbers.match(/-?[\d.]+/g)!.map(Number));
    if (letter !== 'C') add(first!);
    else {
      out[out.length - 1] = less(first!, points.at(-1)!);
      add(third!, second);
    }
  }
  return curve(text.endsWith('Z'), points, into, out);
}

const less = ([x, y]: Numbers, [fromX, fromY]: Numbers) => [x! - fromX!, y! - fromY!];
const pairs = (numbers: Numbers) =>
  numbers.flatMap((x, place) => (place % 2 ? [] : [[x, numbers[place + 1]!]]));

/** Draws only the start of a line, up to `end` percent of its length. */
export const trim = (end: Motion) => ({
  ty: 'tm',
  s: valueOf([0]),
  e: valueOf(end),
  o: valueOf([0]),
  m: 1,
});

export const group = (...items: object[]) => ({
  ty: 'gr',
  it: [
    ...items,
    {
      ty: 'tr',
      p: valueOf([0, 0]),
      a: valueOf([0, 0]),
      s: valueOf([100, 100]),
      r: valueOf([0]),
      o: valueOf([100]),
    },
  ],
});

interface Layer {
  name?: string;
  /** Name of the layer that this layer follows when that one moves. */
  parent?: string;
  shapes: object[];
  position?: Motion;
  /** The point of the layer that is placed at `position`. The layer turns and scales around it. */
  anchor?: Numbers;
  /** In degrees. */
  rotation?: Motion;
  scale?: Motion;
  opacity?: Motion;
  from?: number;
  to?: number;
}

/** The first layer is on top. */
export const animation = (
  size: number | { width: number; height: number },
  frames: number,
  layers: Layer[],
  name = '',
) => ({
  nm: name,
  v: '5.6.2',
  fr: 24,
  ip: 0,
  op: frames,
  w: typeof size === 'number' ? size : size.width,
  h: typeof size === 'number' ? size : size.height,
  ddd: 0,
  assets: [],
  layers: layers.map((layer, index) => ({
    ddd: 0,
    ind: index + 1,
    nm: layer.name ?? '',
    ...(layer.parent && { parent: layers.findIndex(({ name }) => name === layer.parent) + 1 }),
    ty: 4,
    sr: 1,
    ks: {
      o: valueOf(layer.opacity ?? [100]),
      r: valueOf(layer.rotation ?? [0]),
      p: valueOf(layer.position ?? layer.anchor ?? [0, 0]),
      a: valueOf(layer.anchor ?? [0, 0]),
      s: valueOf(layer.scale ?? [100, 100]),
    },
    ao: 0,
    shapes: layer.shapes,
    ip: layer.from ?? 0,
    op: layer.to ?? frames,
    st: 0,
    bm: 0,
  })),
});
