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

/** Around the hero and inwards, as the arms of one whirl that fills the screen: they never meet. */
export function whirl(arms: number): Route[] {
  // As wide as the screen; more of them need the room beside it.
  const width = [640, 660, 720, 780][arms - 1];
  const height = 1250;
  const steps = 12 * [3, 2.5, 2, 1.75][arms - 1];
  return Array.from({ length: arms }, (_, arm) =>
    Array.from({ length: steps + 1 }, (_, step): Point => {
      const angle = 2 * Math.PI * (1 / 4 + arm / arms + step / 12);
      const reach = 1 - step / steps;
      return [width * reach * Math.cos(angle), height * reach * Math.sin(angle)];
    }),
  );
}

/** At the hero from one side, in bends that grow narrower: he has to turn there. Degrees, 90 = from above. */
export function wedge(degrees: number, rows: number, half = 32): Route {
  const at = (turn: number, reach: number): Point => {
    const angle = ((degrees + turn) * Math.PI) / 180;
    return [700 * reach * Math.cos(angle), 1250 * reach * Math.sin(angle)];
  };
  return [
    at(0, 1.5),
    ...Array.from({ length: rows }, (_, i) => at(i % 4 < 2 ? half : -half, 1.1 - (0.9 * i) / (rows - 1))),
    [0, 0],
  ];
}

/** Down beside a captive, each dragon in its column, and then up to him: there the dragons must never get. */
export const rescue = ([x, y]: Point, lines: number[], half: number): Route[] =>
  lines.map((line) => [...winding([line], half).slice(0, -1), [x, -200], [x, y]]);
