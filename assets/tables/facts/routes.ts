/** The ways on which dragons come, as families: a chapter picks one and says how many take part. */
export type Point = [x: number, y: number];
export type Route = Point[];

/** Where bends begin and end: above the screen's middle, and shortly before the hero. */
const TOP = 1440;
const BOTTOM = -180;
/** Past the hero. */
const OUT = -900;
/** Where dragons come from. */
const GATE = 1900;

const part = <T>(list: readonly T[], share: number): T =>
  list[Math.min(Math.floor(share * list.length), list.length - 1)];

/** Short bends around a middle line that may change: whoever wants to hit them goes there. */
const bends = (lines: number[], half: number, rows: number, from: number, to: number): Point[] =>
  Array.from({ length: rows }, (_, i) => [
    part(lines, i / rows) + (i % 4 < 2 ? half : -half),
    from + ((to - from) * i) / (rows - 1),
  ]);

/** Down along the lines, one after the other. */
export function winding(lines: number[], half: number, rows = 14): Route {
  const [first] = lines;
  return [[first, GATE], [first, 1560], ...bends(lines, half, rows, TOP, BOTTOM), [lines.at(-1)!, OUT]];
}

/** Down one side, back up through the middle, and down the other side. */
export const returning = (side: number, half: number): Route => [
  [side, GATE],
  [side, 1560],
  ...bends([side], half, 8, TOP, 420),
  [0, 260],
  [0, 1300],
  ...bends([-side], half, 12, TOP, BOTTOM),
  [-side, OUT],
];

/** The same with a winding way up, too. */
export const marathon: Route = [
  [-400, GATE],
  [-400, 1560],
  ...bends([-400], 130, 10, TOP, 200),
  ...bends([0], 90, 8, 200, 1300),
  ...bends([400], 130, 14, TOP, BOTTOM),
  [400, OUT],
];

/** The whole width, from side to side. */
export const descent: Route = [
  [0, GATE],
  [0, 1560],
  [420, 1440],
  [-420, 1300],
  [-420, 1060],
  [420, 940],
  [420, 700],
  [-420, 580],
  [-420, 340],
  [420, 220],
  [420, -20],
  [0, BOTTOM],
  [0, OUT],
];

export const mirrored = (route: Route): Route => route.map(([x, y]) => [-x, y]);
/** The way and its mirror image. */
export const pair = (route: Route): Route[] => [route, mirrored(route)];
/** Comes later, by so much of its way. */
export const later = (by: number, [[x, y], ...rest]: Route): Route => [[x, y + by], ...rest];

/** Seen from the hero, who stands in the middle. Degrees, 90 = above him. */
const around = (degrees: number, reach: number, width: number): Point => {
  const angle = (degrees * Math.PI) / 180;
  return [width * reach * Math.cos(angle), 1250 * reach * Math.sin(angle)];
};

/** Around the hero and inwards, in three turns that fill the screen. */
export const whirl: Route = Array.from({ length: 37 }, (_, step) =>
  around(90 + 30 * step, 1 - step / 36, 640),
);

/** To and fro on one side of the hero, ever nearer: he has to turn with its head. */
export const swing = (degrees: number, swings: number): Route =>
  Array.from({ length: 4 * swings + 1 }, (_, step) =>
    around(degrees + 75 * Math.cos((Math.PI * step) / 4), 1 - step / (4 * swings), 660),
  );

/** At the hero from one side, in bends that grow narrower: he has to turn there. */
export function wedge(degrees: number, rows: number, half = 32): Route {
  const at = (turn: number, reach: number): Point => around(degrees + turn, reach, 700);
  return [
    at(0, 1.5),
    ...Array.from({ length: rows }, (_, i) => at(i % 4 < 2 ? half : -half, 1.1 - (0.9 * i) / (rows - 1))),
    [0, 0],
  ];
}

/** Down beside a captive, each dragon in its column, and then up to him: there the dragons must never get. */
export const rescue = ([x, y]: Point, lines: number[], half: number): Route[] =>
  lines.map((line) => [...winding([line], half).slice(0, -1), [x, -200], [x, y]]);
