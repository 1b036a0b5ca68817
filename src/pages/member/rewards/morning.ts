// The animation of the morning check-in: a person with a cup of coffee ticks off days on a calendar.
import {
  animation,
  box,
  disc,
  fill,
  group,
  type Motion,
  outline,
  path,
  stroke,
  trim,
} from '@/utils/lottie';

type Point = readonly [x: number, y: number];

const FRAMES = 244;
const SKIN = '#ffdcc4';
const HAIR = '#4b2e24';
const SWEATER = '#12b76a';
const SLEEVE = '#0fa45e';

const line = (text: string, color: string, width: number) =>
  group(outline(text), stroke(color, width));
const area = (text: string, color: string) => group(outline(text), fill(color));
const spot = (size: number, centre: Point, color: string) => group(disc(size, centre), fill(color));
const tile = (size: Point, centre: Point, radius: number, color: string) =>
  group(box(size, centre, radius), fill(color));

/** Moves back and forth; `times` is how often in each loop. */
const swaying = (times: number, first: Point | [number], second: Point | [number]): Motion =>
  Array.from({ length: 2 * times + 1 }, (_, turn) => ({
    at: (turn * FRAMES) / (2 * times),
    value: turn % 2 ? second : first,
  }));

const PAGE = { x: 1230, y: 580, width: 700, height: 780 };
const CELL = 130;
const GAP = 26;
const [COLUMNS, ROWS] = [4, 3];

const cellAt = (column: number, row: number): Point => [
  PAGE.x + (column - (COLUMNS - 1) / 2) * (CELL + GAP),
  PAGE.y + 90 + (row - (ROWS - 1) / 2) * (CELL + GAP),
];

/** Corners of a tick, relative to the middle of its cell. */
const TICK: Point[] = [
  [-34, 4],
  [-9, 30],
  [38, -28],
];
const tickIn = ([x, y]: Point) => path(TICK.map(([dx, dy]) => [x + dx, y + dy]));

/** The days that are ticked off during the animation, and the frames at which that starts. */
const TICKED = [26, 66, 106].map((start, row) => ({ start, cell: cellAt(1, row) }));
const TICK_TIME = 12;
/** Frame at which all these ticks disappear again. */
const CLEARED = FRAMES - 20;

const SHOULDER: Point = [720, 830];
/** Relative to the shoulder, while the arm points to the right. */
const PENCIL_TIP: Point = [428, 40];

/**
 * Calculates the arm's position and rotation for which the pencil's tip is at a point. The sleeve hides the moving
 * shoulder.
 */
function reach([x, y]: Point) {
  const [dx, dy] = [x - SHOULDER[0], y - SHOULDER[1]];
  const direction = Math.atan2(dy, dx);
  const way = Math.hypot(dx, dy) - Math.hypot(...PENCIL_TIP);
  return {
    position: [
      SHOULDER[0] + Math.cos(direction) * way,
      SHOULDER[1] + Math.sin(direction) * way,
    ] as const,
    rotation: [((direction - Math.atan2(PENCIL_TIP[1], PENCIL_TIP[0])) * 180) / Math.PI] as const,
  };
}

const REST: Point = [1080, 1000];
const CHEER: Point = [900, 330];

const hand = [
  { at: 0, tip: REST },
  ...TICKED.flatMap(({ start, cell: [x, y] }) =>
    TICK.map(([dx, dy], place) => ({
      at: start + (place * TICK_TIME) / (TICK.length - 1),
      tip: [x + dx, y + dy] as const,
    })),
  ),
  { at: 146, tip: CHEER },
  { at: 158, tip: [960, 300] as const },
  { at: 170, tip: CHEER },
  { at: 182, tip: [960, 300] as const },
  { at: 212, tip: REST },
  { at: FRAMES, tip: REST },
].map(({ at, tip }) => ({ at, ...reach(tip) }));

const moving = (part: 'position' | 'rotation'): Motion =>
  hand.map((frame) => ({ at: frame.at, value: frame[part] }));

/** Moves a drawing from the origin to the shoulder. */
const fromShoulder = (text: string) =>
  text.replace(/(-?[\d.]+) (-?[\d.]+)/g, (_, x: string, y: string) =>
    [Number(x) + SHOULDER[0], Number(y) + SHOULDER[1]].join(' '),
  );

const frontHand = [
  line(fromShoulder('M318 -18L352 -6'), SKIN, 34),
  line(fromShoulder('M300 8L350 16'), SKIN, 34),
  spot(88, [SHOULDER[0] + 300, SHOULDER[1]], SKIN),
  line(fromShoulder('M246 0L258 0'), '#0c8f51', 92),
  line(fromShoulder('M0 0L240 0'), SLEEVE, 92),
];

const pencil = [
  area(fromShoulder('M428 40L408 30L418 18Z'), '#39322e'),
  area(fromShoulder('M428 40L384 19L406 -7Z'), '#ffe3bd'),
  line(fromShoulder('M394 6L310 -94'), '#ffc53d', 32),
  line(fromShoulder('M312 -92L300 -106'), '#ff8fa3', 32),
];

const body = [
  line('M664 528C674 518 690 518 700 528', HAIR, 9),
  line('M584 528C594 518 610 518 620 528', HAIR, 9),
  line('M630 592C644 612 668 612 682 592', '#c2503f', 9),
  spot(44, [574, 574], '#ffb3a0'),
  spot(44, [716, 574], '#ffb3a0'),
  area(
    'M498 500C500 380 590 330 660 350C740 360 770 430 766 500C740 480 720 450 712 428C670 470 570 490 498 500Z',
    HAIR,
  ),
  spot(256, [632, 520], SKIN),
  area('M582 620L690 620L690 724C670 760 602 760 582 724Z', '#f6c6a8'),
  area(
    'M574 706C600 748 672 748 698 706C800 724 846 800 858 1120L414 1120C426 800 472 724 574 706Z',
    SWEATER,
  ),
  area(
    'M474 520C470 370 560 300 650 312C760 324 800 420 788 540C784 620 800 660 770 690C700 720 560 720 500 690C460 660 478 600 474 520Z',
    HAIR,
  ),
];

const backHand = [
  spot(84, [330, 760], SKIN),
  line('M366 742C420 742 420 820 366 820', '#ffffff', 18),
  tile([120, 130], [310, 780], 22, '#ffffff'),
  line('M330 850L400 980', SKIN, 64),
  line('M372 930L520 960', SLEEVE, 92),
];

const steam = [-28, 0, 28].map((x, place) =>
  group(
    outline(`M${310 + x} 690C${290 + x} 660 ${330 + x} 640 ${310 + x} 600`),
    trim(swaying(4, [30 + place * 20], [100])),
    stroke('#ffffff', 10),
  ),
);

const ticks = TICKED.map(({ start, cell }) =>
  group(
    tickIn(cell),
    trim([
      { at: start, value: [0] },
      { at: start + TICK_TIME, value: [100] },
      { at: CLEARED, value: [100] },
      { at: CLEARED + 10, value: [0] },
    ]),
    stroke(SWEATER, 18),
  ),
);

const days = Array.from({ length: COLUMNS * ROWS }, (_, place) => {
  const column = Math.floor(place / ROWS);
  const cell = cellAt(column, place % ROWS);
  const isTicked = column === 0;
  return [
    ...(isTicked ? [group(tickIn(cell), stroke('#ffffff', 18))] : []),
    tile([CELL, CELL], cell, 30, isTicked ? SWEATER : '#fff0e4'),
  ];
}).flat();

const top = PAGE.y - PAGE.height / 2;
const calendar = [
  ...[-200, 0, 200].map((x) =>
    line(`M${PAGE.x + x} ${top - 34}L${PAGE.x + x} ${top + 34}`, '#ffffff', 26),
  ),
  ...days,
  tile([PAGE.width, 90], [PAGE.x, top + 105], 0, '#f4513b'),
  tile([PAGE.width, 150], [PAGE.x, top + 75], 56, '#f4513b'),
  tile([PAGE.width, PAGE.height], [PAGE.x, PAGE.y], 56, '#ffffff'),
];

const SUN: Point = [1560, 300];
const rays = Array.from({ length: 12 }, (_, place) => {
  const angle = (place * Math.PI) / 6;
  const at = (distance: number) => [
    SUN[0] + Math.cos(angle) * distance,
    SUN[1] + Math.sin(angle) * distance,
  ];
  return group(path([at(215), at(255)]), stroke('#ffe9a8', 20));
});

export const morning = animation(
  { width: 1920, height: 1080 },
  FRAMES,
  [
    {
      name: 'FRONT HAND',
      parent: 'BODY',
      anchor: SHOULDER,
      position: moving('position'),
      rotation: moving('rotation'),
      shapes: frontHand,
    },
    { name: 'PENCIL', parent: 'FRONT HAND', shapes: pencil },
    { name: 'BODY', position: swaying(4, [0, 0], [0, 8]), shapes: body },
    {
      name: 'BACK HAND',
      parent: 'BODY',
      anchor: [500, 960],
      rotation: swaying(2, [0], [7]),
      shapes: backHand,
    },
    { name: 'Shape Layer 3', shapes: ticks },
    { name: 'CALENDAR', shapes: calendar },
    { name: 'Shape Layer 2', shapes: steam },
    {
      name: 'Shape Layer 1',
      anchor: SUN,
      rotation: [
        { at: 0, value: [0] },
        { at: FRAMES, value: [60] },
      ],
      shapes: [spot(360, SUN, '#ffd35c'), ...rays],
    },
  ],
  'CALENDAR',
);
