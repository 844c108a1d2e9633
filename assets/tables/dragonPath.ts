import type { DragonPathRow } from '#game/config/dragonPathCfg';
import { chapterNumbers, DIVINE_DRAGON, dragonLevelOf, dragonsIn, FIRST_CHALLENGE } from './facts/chapters';

/** How a dragon moves; the fight knows more kinds, which no route uses. */
enum Kind {
  Forward = 0,
  Round = 1,
  Arena = 2,
  Turning = 3,
}

type Point = [x: number, y: number];

/** In at the middle, where a strong hero keeps its head, and down to him from side to side. */
const descent: Point[] = [
  [0, 1900],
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
  [0, -180],
  [0, -900],
];

/** Each pair of dragons winds within the one before it, between its bends, and comes later. */
const pairs = [
  { width: 1, lift: 0, delay: 0, end: 70 },
  { width: 0.7, lift: 180, delay: 1200, end: 210 },
  { width: 0.35, lift: 90, delay: 2600, end: 350 },
];

/** One dragon a route: the two of a pair mirror each other. */
function descents(count: number): Point[][] {
  if (count === 1) return [descent];
  return Array.from({ length: count }, (_, i) => {
    const { width, lift, delay, end } = pairs[Math.floor(i / 2)];
    const side = i % 2 ? -1 : 1;
    return descent.map(([x, y], step) => [side * (x * width || end), y + lift + (step === 0 ? delay : 0)]);
  });
}

/** Down beside a captive, each dragon in its column, and then up to him: there the dragons must never get. */
const rescues = ([x, y]: Point, width: number, columns: number[]): Point[][] =>
  descents(columns.length).map((route, i) => [
    ...route.slice(0, -2).map(([across, up]): Point => [columns[i] + width * across, up]),
    [x, -200],
    [x, y],
  ]);

/** Around the hero and inwards, as the arms of one whirl that fills the screen: they never meet. */
function whirl(arms: number): Point[][] {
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

/** Criss-cross through the divine dragon's arena. */
const pass: Point[] = [
  [-500, 1500],
  [500, 1100],
  [-500, 700],
  [500, 300],
  [-500, -100],
  [500, -500],
];

/** Its first way, in at the middle. */
const entrance: Point[] = [
  [0, 1700],
  [0, 1150],
  [-500, 900],
  [500, 550],
  [-500, 200],
  [500, -150],
  [-500, -500],
];

const mirrored = (route: Point[]): Point[] => route.map(([x, y]) => [-x, y]);

const asText = (routes: Point[][]): string =>
  JSON.stringify(routes.map((route) => route.map(([x, y]) => ({ x: Math.round(x), y: Math.round(y) }))));

const ANGRY = 0.5;
/** From here on the player chooses a weapon at the start. */
const FIRST_WEAPON_PICK = 26;

interface Special {
  map: number;
  roleId?: number;
  captive?: [roleId: number, unused: 0, x: number, y: number];
  routes?: Point[][];
}

/** Chapters with a map of their own; in some of them the dragons are after a captive. */
const special: Record<number, Special> = {
  17: { map: 1 },
  25: {
    map: 2,
    roleId: 30304,
    captive: [30303, 0, 455, 860],
    routes: rescues([455, 860], 0.75, [-215, -215, -215]),
  },
  29: {
    map: 4,
    roleId: 30311,
    captive: [30310, 0, 0, 690],
    routes: rescues([0, 690], 0.4, [-410, 410, -410]),
  },
};

function chapter(id: number): DragonPathRow {
  const { map = 0, roleId, captive, routes } = special[id] ?? {};
  const weaponPick = id >= FIRST_WEAPON_PICK ? 1 : 0;
  const isRound = id % 8 === 0;
  const options = isRound ? [Kind.Round, 0.53, ANGRY] : [Kind.Forward, 0.6, ANGRY];
  if (map || weaponPick) options.push(map);
  if (weaponPick) options.push(weaponPick);
  return {
    id,
    dragonLvId: dragonLevelOf(id),
    path: asText(routes ?? (isRound ? whirl : descents)(dragonsIn(id))),
    roleId: roleId ?? (weaponPick ? 30305 : undefined),
    otherValue: captive ? [options, captive] : [options],
  };
}

/** The bullet dragons: [route row, hero]. */
const bulletRoutes: [id: number, roleId: number][] = [
  [3000, 30302],
  [3001, 30302],
  [3002, 30312],
  [3003, 30312],
  [3004, 30313],
  [3005, 30313],
];

const rows: DragonPathRow[] = [
  ...chapterNumbers.map(chapter),
  {
    id: 1000,
    dragonLvId: DIVINE_DRAGON,
    path: asText([entrance, ...[0, 1, 2, 3, 4, 5].map((i) => (i % 2 ? mirrored(pass) : pass))]),
    roleId: 30301,
    otherValue: [[Kind.Arena, 0.55, 2]],
  },
  {
    id: 2000,
    dragonLvId: FIRST_CHALLENGE,
    // A coil around the hero: [turns, growth, direction].
    path: '[[12,200,0]]',
    otherValue: [[Kind.Round, 0.6, ANGRY, 3], [], [1]],
  },
  ...bulletRoutes.map(([id, roleId], i) => ({
    id,
    dragonLvId: FIRST_CHALLENGE + 2 + i,
    path: asText([descent]),
    roleId,
    otherValue: [[id === 3001 ? Kind.Forward : Kind.Turning, 0.67]],
  })),
  ...[4000, 4001].map((id) => ({
    id,
    dragonLvId: FIRST_CHALLENGE + 1,
    path: asText([descent]),
    roleId: 30314,
    otherValue: [[Kind.Forward, 0.6, ANGRY, 5, 1]],
  })),
];
export default rows;
