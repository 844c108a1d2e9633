import type { DragonPathRow } from '#game/config/dragonPathCfg';
import {
  CAPTIVE_POSITION_BY_CHAPTER,
  chapterNumbers,
  chapters,
  DIVINE_DRAGON_LEVEL_ID,
  FIRST_CHALLENGE_LEVEL_ID,
  FIRST_CHAPTER_WITH_WEAPON_CHOICE,
  getDragonLevelId,
} from './facts/chapters';
import { createWindingRoute, mirrorRoute, type Route } from './facts/routes';

/** Dragon movement types. The game supports more types, but no path uses them. */
enum Movement {
  Forward = 0,
  Round = 1,
  Arena = 2,
  Turning = 3,
}

/**
 * The last bends of each path through the divine dragon's arena. On every screen, some of these bends pass the hero's
 * starting position.
 */
const finalArenaWaypoints: Route = [
  [-500, -850],
  [500, -1150],
  [-500, -1400],
];

/** Path on which the divine dragon crosses the arena from side to side. */
const arenaCrossingRoute: Route = [
  [-500, 1500],
  [500, 1100],
  [-500, 700],
  [500, 300],
  [-500, -100],
  [500, -500],
  ...finalArenaWaypoints,
];

/** The divine dragon's first path, which enters the arena in the middle of the upper edge. */
const arenaEntranceRoute: Route = [
  [0, 1700],
  [0, 1150],
  [-500, 900],
  [500, 550],
  [-500, 200],
  [500, -150],
  [-500, -500],
  ...mirrorRoute(finalArenaWaypoints),
];

const serializeRoutes = (routes: Route[]): string =>
  JSON.stringify(routes.map((route) => route.map(([x, y]) => ({ x: Math.round(x), y: Math.round(y) }))));

const RAGE_SPEED_BONUS = 0.5;

/** Chapters with a map of their own. In some of them, the dragons try to reach a captive. */
const mapSettingsByChapter: Record<number, { map: number; roleId?: number; captive?: number }> = {
  17: { map: 1 },
  25: { map: 2, roleId: 30304, captive: 30303 },
  29: { map: 4, roleId: 30311, captive: 30310 },
};

function createChapterPathRow(id: number): DragonPathRow {
  const { map = 0, roleId, captive } = mapSettingsByChapter[id] ?? {};
  const { isHeroCentered, routes } = chapters[id - 1];
  const weaponPick = id >= FIRST_CHAPTER_WITH_WEAPON_CHOICE ? 1 : 0;
  const options = isHeroCentered
    ? [Movement.Round, 0.53, RAGE_SPEED_BONUS]
    : [Movement.Forward, 0.6, RAGE_SPEED_BONUS];
  if (map || weaponPick) options.push(map);
  if (weaponPick) options.push(weaponPick);
  return {
    id,
    dragonLvId: getDragonLevelId(id),
    path: serializeRoutes(routes),
    roleId: roleId ?? (weaponPick ? 30305 : undefined),
    otherValue: captive ? [options, [captive, 0, ...CAPTIVE_POSITION_BY_CHAPTER[id]!]] : [options],
  };
}

/**
 * A path that leads from one side to the other. Players have to move, because heroes who stay in the middle hardly hit
 * the dragon.
 */
const sideToSideRoute = createWindingRoute([-300, 300], 170);
/**
 * A path for dragons that only harm heroes on contact. The dragons stay at the sides for a long time before they come
 * to the middle.
 */
const routeAlongSides = createWindingRoute([-330, -330, -330, 330, 330, 0], 130);

/** Heroes who fight the bullet dragons. `id` is the id of the fight's `dragonPath` row. */
const bulletChallengeAndHeroIds: [id: number, roleId: number][] = [
  [3000, 30302],
  [3001, 30302],
  [3002, 30312],
  [3003, 30312],
  [3004, 30313],
  [3005, 30313],
];

const rows: DragonPathRow[] = [
  ...chapterNumbers.map(createChapterPathRow),
  {
    id: 1000,
    dragonLvId: DIVINE_DRAGON_LEVEL_ID,
    path: serializeRoutes([
      arenaEntranceRoute,
      ...[0, 1, 2, 3, 4, 5].map((i) => (i % 2 ? mirrorRoute(arenaCrossingRoute) : arenaCrossingRoute)),
    ]),
    roleId: 30301,
    otherValue: [[Movement.Arena, 0.55, 2]],
  },
  {
    id: 2000,
    dragonLvId: FIRST_CHALLENGE_LEVEL_ID,
    // A spiral around the hero, in the format [turns, growth, direction].
    path: '[[12,200,0]]',
    otherValue: [[Movement.Round, 0.6, RAGE_SPEED_BONUS, 3], [], [1]],
  },
  ...bulletChallengeAndHeroIds.map(([id, roleId], i) => ({
    id,
    dragonLvId: FIRST_CHALLENGE_LEVEL_ID + 2 + i,
    path: serializeRoutes([
      id === 3001 ? mirrorRoute(sideToSideRoute) : i % 2 ? mirrorRoute(routeAlongSides) : routeAlongSides,
    ]),
    roleId,
    otherValue: [[id === 3001 ? Movement.Forward : Movement.Turning, 0.67]],
  })),
  ...[4000, 4001].map((id) => ({
    id,
    dragonLvId: FIRST_CHALLENGE_LEVEL_ID + 1,
    path: serializeRoutes([sideToSideRoute]),
    roleId: 30314,
    otherValue: [[Movement.Forward, 0.6, RAGE_SPEED_BONUS, 5, 1]],
  })),
];
export default rows;
