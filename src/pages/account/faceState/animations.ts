// The two animations of the face verification page, for a running search and for a verified face.
import { tint } from '@/app/look';
import { animation, box, disc, fill, group, type Motion, path, stroke, trim } from '@/utils/lottie';

const FRAMES = 96;
const HALF = 48;
const CARD = { width: 105, height: 107, bar: 20 };
const SCALE = [115, 115];
const BACK = [82, 84];
const FRONT = [116, 112];

/** The cards swap their places at the end of each half. */
const swapping = (first: number[], second: number[]): Motion => [
  { at: 0, value: first },
  { at: HALF - 6, value: first },
  { at: HALF, value: second },
  { at: FRAMES - 6, value: second },
  { at: FRAMES, value: first },
];

/** Grows from zero width during the first frames of a card's half. */
const growing = (start: number, width: number, height: number): Motion => [
  { at: start, value: [0, height] },
  { at: start + 9, value: [width, height] },
];

function windowCard(color: string, barColor: string, start: number, extra: object[] = []) {
  const top = -CARD.height / 2;
  const dots = [0, 1, 2].map((place) =>
    group(disc(8, [-CARD.width / 2 + 12 + place * 12, top + CARD.bar / 2]), fill('#ffffff')),
  );
  const lines = [70, 82, 54].map((width, place) =>
    group(
      box(growing(start + place * 6, width, 8), [-4, top + 46 + place * 18], 4),
      fill('#ffffff'),
    ),
  );
  return [
    ...extra,
    ...dots,
    ...lines,
    group(box([CARD.width, CARD.bar], [0, top + CARD.bar / 2], 4), fill(barColor)),
    group(box([CARD.width, CARD.height], [0, 0], 8), fill(color)),
  ];
}

const pictureFrame = group(
  box([34, 26], [28, 32], 4),
  trim([
    { at: 4, value: [0] },
    { at: 23, value: [100] },
  ]),
  stroke('#ffffff', 3),
);

const SHIELD = [
  [0, -29],
  [23, -20],
  [23, 4],
  [0, 29],
  [-23, 4],
  [-23, -20],
];
/** Returns a new shape each time, since the player changes the shapes that it gets. */
const shield = () => path(SHIELD, true);
const BADGE = [152, 150];

/** An outline that grows from the badge and fades. */
const ripple = (start: number) => ({
  shapes: [group(shield(), stroke('#b6e26a', 2))],
  position: BADGE,
  scale: [
    { at: start, value: [100, 100] },
    { at: start + 11, value: [142, 142] },
  ],
  opacity: [
    { at: start + 11, value: [100] },
    { at: start + 19, value: [0] },
  ],
  from: start,
  to: start + 19,
});

export const searching = animation(200, FRAMES, [
  {
    shapes: [group(box([13, 4], [0, 0], 2), box([4, 20], [0, 0], 2), fill('#ffffff'))],
    position: BADGE,
  },
  { shapes: [group(shield(), fill(tint.green))], position: BADGE },
  ...[16, 18, 22, 64, 66, 70].map(ripple),
  {
    shapes: windowCard('#8fc7ff', '#5aa9f5', 0, [pictureFrame]),
    position: swapping(FRONT, BACK),
    scale: SCALE,
    to: HALF,
  },
  {
    shapes: windowCard('#d5dae1', '#b9c1cc', HALF),
    position: swapping(BACK, FRONT),
    scale: SCALE,
  },
]);

const TICK = [
  [-22, 2],
  [-6, 18],
  [24, -16],
];

/** Plays in a loop: only the rings move, so that the tick is always visible. */
export const verified = animation(200, FRAMES, [
  {
    shapes: [group(path(TICK), stroke('#ffffff', 9))],
    position: [100, 100],
  },
  {
    shapes: [group(disc(110, [0, 0]), fill(tint.green))],
    position: [100, 100],
  },
  ...[0, 32, 64].map((start) => ({
    shapes: [group(disc(110, [0, 0]), stroke('#9be3bb', 3))],
    position: [100, 100],
    scale: [
      { at: start, value: [100, 100] },
      { at: start + 24, value: [150, 150] },
    ],
    opacity: [
      { at: start, value: [80] },
      { at: start + 24, value: [0] },
    ],
    from: start,
    to: start + 24,
  })),
]);
