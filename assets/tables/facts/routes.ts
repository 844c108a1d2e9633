/**
 * This file defines the paths of the dragons. Each function creates one type of path. The chapters decide which type
 * they use, and for how many dragons.
 */

export type Point = [x: number, y: number];
export type Route = Point[];

/** Y coordinate where the bends of a path begin, above the middle of the screen. */
const ZIGZAG_TOP_Y = 1440;
/** Y coordinate where the bends of a path end, shortly before the dragon reaches the hero. */
const ZIGZAG_BOTTOM_Y = -180;
/** Y coordinate of the end of a path, which is behind the hero. */
const ROUTE_END_Y = -900;
/** Y coordinate where dragons appear. */
const ROUTE_START_Y = 1900;

const getItemAtFraction = <T>(list: readonly T[], share: number): T =>
  list[Math.min(Math.floor(share * list.length), list.length - 1)];

/**
 * Returns points that zigzag down the field around a vertical line. If `lines` contains several x coordinates, the
 * zigzag moves from one to the next on the way down. The hero has to stand below the line to hit the dragon.
 */
const createZigzag = (lines: number[], halfWidth: number, rows: number, from: number, to: number): Point[] =>
  Array.from({ length: rows }, (_, i) => [
    getItemAtFraction(lines, i / rows) + (i % 4 < 2 ? halfWidth : -halfWidth),
    from + ((to - from) * i) / (rows - 1),
  ]);

/** Returns a path that winds down the field, around each x coordinate in `lines` in turn. */
export function createWindingRoute(lines: number[], halfWidth: number, rows = 14): Route {
  const [first] = lines;
  return [
    [first, ROUTE_START_Y],
    [first, 1560],
    ...createZigzag(lines, halfWidth, rows, ZIGZAG_TOP_Y, ZIGZAG_BOTTOM_Y),
    [lines.at(-1)!, ROUTE_END_Y],
  ];
}

/** Returns a path that leads down one side, back up through the middle, and down the other side. */
export const createDownUpDownRoute = (side: number, halfWidth: number): Route => [
  [side, ROUTE_START_Y],
  [side, 1560],
  ...createZigzag([side], halfWidth, 8, ZIGZAG_TOP_Y, 420),
  [0, 260],
  [0, 1300],
  ...createZigzag([-side], halfWidth, 12, ZIGZAG_TOP_Y, ZIGZAG_BOTTOM_Y),
  [-side, ROUTE_END_Y],
];

/**
 * A path that leads down, up and down again. It also has bends on the way up, so it is longer than the paths of
 * `createDownUpDownRoute`.
 */
export const marathonRoute: Route = [
  [-400, ROUTE_START_Y],
  [-400, 1560],
  ...createZigzag([-400], 130, 10, ZIGZAG_TOP_Y, 200),
  ...createZigzag([0], 90, 8, 200, 1300),
  ...createZigzag([400], 130, 14, ZIGZAG_TOP_Y, ZIGZAG_BOTTOM_Y),
  [400, ROUTE_END_Y],
];

/** A path that winds down the field from side to side, across the whole width. */
export const descentRoute: Route = [
  [0, ROUTE_START_Y],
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
  [0, ZIGZAG_BOTTOM_Y],
  [0, ROUTE_END_Y],
];

export const mirrorRoute = (route: Route): Route => route.map(([x, y]) => [-x, y]);
export const createMirroredRoutePair = (route: Route): Route[] => [route, mirrorRoute(route)];
/** Returns the path with a longer approach to the field, so that the dragon arrives later. */
export const lengthenRouteStart = (extraDistance: number, [[x, y], ...rest]: Route): Route => [
  [x, y + extraDistance],
  ...rest,
];

/**
 * Returns a point on an ellipse around the hero, who stands in the middle. At 90 degrees, the point is above the hero.
 * `width` is half the width of the ellipse, and `reach` scales the whole ellipse.
 */
const getPointAroundHero = (degrees: number, reach: number, width: number): Point => {
  const angle = (degrees * Math.PI) / 180;
  return [width * reach * Math.cos(angle), 1250 * reach * Math.sin(angle)];
};

/** A spiral that leads towards the hero in three turns and fills the screen. */
export const spiralRoute: Route = Array.from({ length: 37 }, (_, step) =>
  getPointAroundHero(90 + 30 * step, 1 - step / 36, 640),
);

/**
 * Returns a path that swings back and forth on one side of the hero and comes closer and closer. The hero has to turn
 * to follow the dragon's head.
 */
export const createSwingingRoute = (degrees: number, swings: number): Route =>
  Array.from({ length: 4 * swings + 1 }, (_, step) =>
    getPointAroundHero(degrees + 75 * Math.cos((Math.PI * step) / 4), 1 - step / (4 * swings), 660),
  );

/**
 * Returns a path that leads towards the hero from one side, in bends that become narrower. The hero has to turn to this
 * side.
 */
export function createZigzagRoute(degrees: number, rows: number, halfWidth = 32): Route {
  const at = (turn: number, reach: number): Point => getPointAroundHero(degrees + turn, reach, 700);
  return [
    at(0, 1.5),
    ...Array.from({ length: rows }, (_, i) =>
      at(i % 4 < 2 ? halfWidth : -halfWidth, 1.1 - (0.9 * i) / (rows - 1)),
    ),
    [0, 0],
  ];
}

/**
 * Returns one path for each x coordinate in `lines`. The paths lead down next to a captive, and then up to the captive.
 * The player loses if a dragon reaches the end.
 */
export const createRescueRoutes = ([x, y]: Point, lines: number[], halfWidth: number): Route[] =>
  lines.map((line) => [...createWindingRoute([line], halfWidth).slice(0, -1), [x, -200], [x, y]]);
