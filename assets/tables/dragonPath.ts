import type { DragonPathRow } from '#game/config/dragonPathCfg';
import {
  CAPTIVES,
  chapterNumbers,
  chapters,
  DIVINE_DRAGON,
  dragonLevelOf,
  FIRST_CHALLENGE,
  FIRST_WEAPON_PICK,
} from './facts/chapters';
import { mirrored, type Route, winding } from './facts/routes';

/** How a dragon moves; the fight knows more kinds, which no route uses. */
enum Kind {
  Forward = 0,
  Round = 1,
  Arena = 2,
  Turning = 3,
}

/** The last turns of each way through the divine dragon's arena: on every screen some pass where the hero begins. */
const depths: Route = [
  [-500, -850],
  [500, -1150],
  [-500, -1400],
];

/** Criss-cross. */
const pass: Route = [
  [-500, 1500],
  [500, 1100],
  [-500, 700],
  [500, 300],
  [-500, -100],
  [500, -500],
  ...depths,
];

/** Its first way, in at the middle. */
const entrance: Route = [
  [0, 1700],
  [0, 1150],
  [-500, 900],
  [500, 550],
  [-500, 200],
  [500, -150],
  [-500, -500],
  ...mirrored(depths),
];

const asText = (routes: Route[]): string =>
  JSON.stringify(routes.map((route) => route.map(([x, y]) => ({ x: Math.round(x), y: Math.round(y) }))));

const ANGRY = 0.5;

/** Chapters with a map of their own; in some of them the dragons are after a captive. */
const special: Record<number, { map: number; roleId?: number; captive?: number }> = {
  17: { map: 1 },
  25: { map: 2, roleId: 30304, captive: 30303 },
  29: { map: 4, roleId: 30311, captive: 30310 },
};

function chapter(id: number): DragonPathRow {
  const { map = 0, roleId, captive } = special[id] ?? {};
  const { isRound, routes } = chapters[id - 1];
  const weaponPick = id >= FIRST_WEAPON_PICK ? 1 : 0;
  const options = isRound ? [Kind.Round, 0.53, ANGRY] : [Kind.Forward, 0.6, ANGRY];
  if (map || weaponPick) options.push(map);
  if (weaponPick) options.push(weaponPick);
  return {
    id,
    dragonLvId: dragonLevelOf(id),
    path: asText(routes),
    roleId: roleId ?? (weaponPick ? 30305 : undefined),
    otherValue: captive ? [options, [captive, 0, ...CAPTIVES[id]!]] : [options],
  };
}

/** From one side to the other: who stays in the middle hits little. */
const crossing = winding([-300, 300], 170);
/** For dragons that harm only whom they touch: they stay aside as long, and then come to the middle, too. */
const visiting = winding([-330, -330, -330, 330, 330, 0], 130);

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
    path: asText([id === 3001 ? mirrored(crossing) : i % 2 ? mirrored(visiting) : visiting]),
    roleId,
    otherValue: [[id === 3001 ? Kind.Forward : Kind.Turning, 0.67]],
  })),
  ...[4000, 4001].map((id) => ({
    id,
    dragonLvId: FIRST_CHALLENGE + 1,
    path: asText([crossing]),
    roleId: 30314,
    otherValue: [[Kind.Forward, 0.6, ANGRY, 5, 1]],
  })),
];
export default rows;
