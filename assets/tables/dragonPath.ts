import type { DragonPathRow } from '#game/config/dragonPathCfg';
import {
  chapterNumbers,
  DIVINE_DRAGON,
  dragonLevelOf,
  dragonsIn,
  FIRST_CHALLENGE,
  isRound,
} from './shared/chapters';

/** How a dragon moves; the fight knows more kinds, which no route uses. */
enum Kind {
  Forward = 0,
  Round = 1,
  Arena = 2,
  Turning = 3,
}

type Point = [x: number, y: number];
/** [turns, growth, direction] */
type Coil = [number, number, number];

/** From above the screen down to the hero, from side to side. */
const descent: Point[] = [
  [-420, 1900],
  [-420, 1420],
  [420, 1300],
  [420, 1060],
  [-420, 940],
  [-420, 700],
  [420, 580],
  [420, 340],
  [-420, 220],
  [-420, -20],
  [0, -180],
  [0, -900],
];

/** Around the hero and inwards; every second dragon comes from the other side. */
const coils = (count: number): Coil[] => Array.from({ length: count }, (_, i) => [12, 200, i % 2]);

/** Criss-cross through the divine dragon's arena. */
const pass: Point[] = [
  [-500, 1500],
  [500, 1100],
  [-500, 700],
  [500, 300],
  [-500, -100],
  [500, -500],
];

const mirrored = (route: Point[]): Point[] => route.map(([x, y]) => [-x, y]);
/** Several routes with every second one mirrored. */
const alternating = (route: Point[], count: number): Point[][] =>
  Array.from({ length: count }, (_, i) => (i % 2 ? mirrored(route) : route));

const asText = (routes: (Point[] | Coil)[]): string =>
  JSON.stringify(routes.map((route) => (isCoil(route) ? route : route.map(([x, y]) => ({ x, y })))));
const isCoil = (route: Point[] | Coil): route is Coil => typeof route[0] === 'number';

const ANGRY = 0.5;
/** From here on the player chooses a weapon at the start. */
const FIRST_WEAPON_PICK = 26;

/** Chapters with a map of their own, and some with a captive to free: [role, 0, x, y]. */
const special: Record<number, { map: number; captive?: number[]; roleId?: number }> = {
  17: { map: 1 },
  25: { map: 2, captive: [30303, 0, 455, 860], roleId: 30304 },
  29: { map: 4, captive: [30310, 0, 0, 690], roleId: 30311 },
};

function chapter(id: number): DragonPathRow {
  const { map = 0, captive, roleId } = special[id] ?? {};
  const weaponPick = id >= FIRST_WEAPON_PICK ? 1 : 0;
  const options = [isRound(id) ? Kind.Round : Kind.Forward, 0.6, ANGRY];
  if (map || weaponPick) options.push(map);
  if (weaponPick) options.push(weaponPick);
  const routes = isRound(id) ? coils(dragonsIn(id)) : alternating(descent, dragonsIn(id));
  return {
    id,
    dragonLvId: dragonLevelOf(id),
    path: asText(routes),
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
    path: asText(alternating(pass, 7)),
    roleId: 30301,
    otherValue: [[Kind.Arena, 0.55, 2]],
  },
  {
    id: 2000,
    dragonLvId: FIRST_CHALLENGE,
    path: asText(coils(1)),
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
