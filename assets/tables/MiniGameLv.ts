import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { Mode } from '#game/config/modes';
import { getExactThrow, knifeDuels } from './facts/knifeDuels';
import { reboundMaps } from './facts/reboundMaps';
import { chapterReplays, guardingDemoLevel, smallModeLevels } from './facts/smallModeLevels';

/** Table columns for levels that are listed in a pop-up, because their mini-game has no tab in the game hub. */
const listedInPopup = { tabId: 1, tagShow: 1 };

/** Accuracy of the opponent in Bouncy Shots. The opponent often misses at first, and improves with every shot. */
const hitRate = [0.3, 0.4, 0.7, 1];

interface LevelSeries {
  type: Mode;
  lvids: number[];
  name: string;
  /** Returns the path of a level's map. `n` is the index of the level. */
  map: (n: number) => string;
  /** Returns the path of a level's picture. By default, the hub displays the icon of the mode. */
  icon?: (lvid: number) => string;
  more?: (n: number) => Partial<MiniGameLvRow>;
}

/**
 * Creates the levels of a mini-game. The id of a level is also the `lv` of its waves. The first level is unlocked by
 * completing chapter 2, and each further level by completing the next chapter. All levels except the first can also be
 * unlocked by watching an ad.
 */
const createLevels = ({ type, lvids, name, map, icon, more }: LevelSeries): MiniGameLvRow[] =>
  lvids.map((lvid, n) => ({
    id: lvid,
    type,
    lvid,
    name,
    icon: icon?.(lvid),
    sortId: n + 1,
    unlockLv: 2 + n,
    unlockAd: n > 0 ? 1 : undefined,
    lvPrefab: map(n),
    ...more?.(n),
  }));

type Point = [x: number, y: number];

/**
 * Path of the player's dragon in the battle of Dragon War. The enemy's dragon follows the mirrored path, so that the
 * heads of both dragons meet in the middle again and again.
 */
const playerDragonRoute: Point[] = [
  [-330, -900],
  ...Array.from({ length: 5 }, (): Point[] => [
    [-330, -250],
    [-60, 0],
    [-330, 250],
  ]).flat(),
];
const enemyDragonRoute = playerDragonRoute.map(([x, y]): Point => [-x, -y]);
const toPoints = (route: Point[]) => route.map(([x, y]) => ({ x: x + 0, y: y + 0 }));
const duelRoutes = JSON.stringify([toPoints(playerDragonRoute), toPoints(enemyDragonRoute)]);

/** Returns the path of a level's picture, which `assets/art/img/hub/levels.svg.ts` draws. */
const getHubPicture = (level: number): string => `img/hub/${level}`;

/** Returns the path of a level's icon, for modes without a picture. */
const getIcon = (game: number): string => `img/icon/l${game}`;

const CUT_PATTERN_PREFAB = 'plorx_qiv/prefab/level/plorx_qiv_level-17366';
const MERGE_FRUIT_PREFAB = 'plorx_qiv/prefab/level/plorx_qiv_level-29487';

const rows: MiniGameLvRow[] = [
  ...knifeDuels.map((duel, n) => ({
    id: duel.id,
    type: Mode.THROWINGKNIFE,
    lvid: duel.lvid,
    name: duel.name,
    icon: `img/icon/o${duel.opponent}`,
    lvPrefab: `entity/fight/ModeTKnife/map${n || ''}`,
    unlockAd: 1,
    unlockLv: 2 + n,
    hitRate: duel.hitRate,
    hitPowAng: [getExactThrow(duel)],
  })),
  {
    id: 300,
    type: Mode.MATERIAL,
    ...listedInPopup,
    name: '裁剪图案',
    icon: getIcon(300),
    lvPrefab: CUT_PATTERN_PREFAB,
  },
  ...smallModeLevels.fruits.map((id, n) => ({
    id,
    type: Mode.MATERIAL,
    name: '合成葡萄',
    icon: getIcon(400),
    ...(n === 0 ? listedInPopup : {}),
    lvPrefab: n === 0 ? MERGE_FRUIT_PREFAB : `${MERGE_FRUIT_PREFAB}_${n}`,
  })),
  ...createLevels({
    type: Mode.PICKUPBULLETS,
    lvids: smallModeLevels.pickUp,
    name: '让子弹飞',
    map: (n) => `entity/fight/ModePickUpBullets/map${n + 1}`,
    icon: getHubPicture,
    // In the last level, the player first has to free the weapon.
    more: (n) => ({ bullet: 120, skillAnim: [n < 4 ? 5000 : 5020, 'idle', 'attack'] }),
  }),
  ...createLevels({
    type: Mode.BULLETSREBOUND,
    lvids: smallModeLevels.rebound,
    name: '弹来弹去',
    map: (n) => `entity/fight/ModeBulletsRebound/map${n + 1}`,
    icon: getHubPicture,
    // The player has five shots and needs two hits. Each chapter unlocks one level.
    more: (n) => ({
      unlockLv: 1 + n,
      bullet: 5,
      hitRate,
      hitPowAng: [[105, reboundMaps[n].opponentAngle]],
    }),
  }),
  ...chapterReplays.map(({ chapter, id, lvid }) => ({
    id,
    type: Mode.CHAINS,
    lvid,
    name: '末日屠龙',
    icon: getHubPicture(id),
    sortId: chapter,
    unlockLv: chapter,
  })),
  ...createLevels({
    type: Mode.TIDEDEFEND,
    lvids: smallModeLevels.tideDefend,
    name: '尸潮防线',
    map: (n) => `entity/fight/ModeTideDefend/map${n + 1}`,
    icon: getHubPicture,
    more: () => ({ roleId: 30400 }),
  }),
  ...createLevels({
    type: Mode.MANGUARDS,
    lvids: smallModeLevels.guards,
    name: '一弹射穿',
    map: (n) => `TiledMap/ModeManGuardsMap${String(n).padStart(2, '0')}`,
    icon: getHubPicture,
    // A level only takes ten seconds, so each chapter unlocks three levels.
    more: (n) => ({ unlockLv: 1 + Math.floor(n / 3) }),
  }),
  ...createLevels({
    type: Mode.ALLOUTATTACK,
    lvids: smallModeLevels.allOut,
    name: '全军出击',
    map: (n) => `entity/fight/ModeAllOutAttack/map${n + 1}`,
    icon: getHubPicture,
    // [hit points of the enemy's base, damage of a soldier]
    more: (n) => ({ otherValue: [[[250, 150, 400][n], 1]] }),
  }),
  ...createLevels({
    type: Mode.DRAGONWAR,
    lvids: smallModeLevels.dragonWar,
    name: '龙神战争',
    // Backgrounds of the run, and of the battle that follows.
    map: () => 'img/map/ground08|img/map/ground011',
    icon: getIcon,
    more: (n) => ({
      path: duelRoutes,
      name: ['龙神战争', '龙神试炼'][n],
      ...listedInPopup,
    }),
  }),
  ...createLevels({
    type: Mode.GUARDINGMID,
    lvids: smallModeLevels.guardingMid,
    name: '守中路',
    map: () => 'entity/fight/ModeGuardingMid/map',
    icon: getIcon,
    more: (n) => ({
      ...listedInPopup,
      name: ['守中路', '抢木桶', '破铁甲'][n],
      roleId: 30900,
      // Id of the pet that fights beside the hero.
      otherValue: [[30901]],
    }),
  }),
  { ...guardingDemoLevel, type: Mode.GUARDINGMID, tabId: 1, name: '守中路' },
  {
    id: 9000,
    type: Mode.JUMPBALL,
    ...listedInPopup,
    name: '弹跳球',
    icon: getIcon(9000),
    lvPrefab: 'entity/fight/ModeJumpBall/map',
  },
];
export default rows;
