import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { Mode } from '#game/config/modes';
import { getPerfectThrow, knifeDuels } from './facts/knifeDuels';
import { holdTheMiddleDemoIds, miniGameLevelIds, replayableChapters } from './facts/miniGameLevels';
import { bouncyShotsMaps } from './facts/reboundMaps';

/** Table columns for levels that are listed in a pop-up, because their mini-game has no tab in the game hub. */
const popupLevelColumns = { tabId: 1, tagShow: 1 };

const HOLD_THE_MIDDLE_MAP_PATH = 'entity/fight/ModeGuardingMid/map';

/** Accuracy of the opponent in Bouncy Shots. The opponent often misses at first, and improves with every shot. */
const opponentHitChanceByShot = [0.3, 0.4, 0.7, 1];

interface LevelSeries {
  type: Mode;
  levelIds: number[];
  name: string;
  /** Returns the path of a level's map. `n` is the index of the level. */
  getMapPath: (n: number) => string;
  /** Returns the path of a level's picture. By default, the hub displays the icon of the mode. */
  getIconPath?: (lvid: number) => string;
  getExtraColumns?: (n: number) => Partial<MiniGameLvRow>;
}

/**
 * Creates the levels of a mini-game. The id of a level is also the `lv` of its waves. The first level is unlocked by
 * completing chapter 2, and each further level by completing the next chapter. All levels except the first can also be
 * unlocked by watching an ad.
 */
const createLevelRows = ({
  type,
  levelIds,
  name,
  getMapPath,
  getIconPath,
  getExtraColumns,
}: LevelSeries): MiniGameLvRow[] =>
  levelIds.map((lvid, n) => ({
    id: lvid,
    type,
    lvid,
    name,
    icon: getIconPath?.(lvid),
    sortId: n + 1,
    unlockLv: 2 + n,
    unlockAd: n > 0 ? 1 : undefined,
    lvPrefab: getMapPath(n),
    ...getExtraColumns?.(n),
  }));

type Point = [x: number, y: number];

/**
 * Path of the player's dragon in the Dragon War battle. The enemy's dragon follows the mirrored path, so that the heads
 * of both dragons meet in the middle again and again.
 */
const routeOfPlayersDragon: Point[] = [
  [-330, -900],
  ...Array.from({ length: 5 }, (): Point[] => [
    [-330, -250],
    [-60, 0],
    [-330, 250],
  ]).flat(),
];
const enemyDragonRoute = routeOfPlayersDragon.map(([x, y]): Point => [-x, -y]);
const toPointObjects = (route: Point[]) => route.map(([x, y]) => ({ x: x + 0, y: y + 0 }));
const dragonBattleRoutesJson = JSON.stringify([
  toPointObjects(routeOfPlayersDragon),
  toPointObjects(enemyDragonRoute),
]);

/** Returns the path of a level's picture, which `assets/art/img/hub/levels.svg.ts` draws. */
const getLevelPicturePath = (level: number): string => `img/hub/${level}`;

/** Returns the path of a level's icon, for modes without a picture. */
const getLevelIconPath = (level: number): string => `img/icon/l${level}`;

const HONEY_PUZZLE_PREFAB_PATH = 'plorx_qiv/prefab/level/plorx_qiv_level-17366';
const FRUIT_MERGE_PREFAB_PATH = 'plorx_qiv/prefab/level/plorx_qiv_level-29487';

const rows: MiniGameLvRow[] = [
  ...knifeDuels.map((duel, n) => ({
    id: duel.id,
    type: Mode.THROWINGKNIFE,
    lvid: duel.lvid,
    name: duel.name,
    icon: `img/icon/o${duel.opponentId}`,
    lvPrefab: `entity/fight/ModeTKnife/map${n || ''}`,
    unlockAd: 1,
    unlockLv: 2 + n,
    hitRate: duel.hitRate,
    hitPowAng: [getPerfectThrow(duel)],
  })),
  {
    id: 300,
    type: Mode.MATERIAL,
    ...popupLevelColumns,
    name: '裁剪图案',
    icon: getLevelIconPath(300),
    lvPrefab: HONEY_PUZZLE_PREFAB_PATH,
  },
  ...miniGameLevelIds.fruits.map((id, n) => ({
    id,
    type: Mode.MATERIAL,
    name: '合成葡萄',
    icon: getLevelIconPath(400),
    ...(n === 0 ? popupLevelColumns : {}),
    lvPrefab: n === 0 ? FRUIT_MERGE_PREFAB_PATH : `${FRUIT_MERGE_PREFAB_PATH}_${n}`,
  })),
  ...createLevelRows({
    type: Mode.PICKUPBULLETS,
    levelIds: miniGameLevelIds.bulletRain,
    name: '让子弹飞',
    getMapPath: (n) => `entity/fight/ModePickUpBullets/map${n + 1}`,
    getIconPath: getLevelPicturePath,
    // The last level contains a shotgun, which the player first has to free.
    getExtraColumns: (n) => ({ bullet: 120, skillAnim: [n < 4 ? 5000 : 5020, 'idle', 'attack'] }),
  }),
  ...createLevelRows({
    type: Mode.BULLETSREBOUND,
    levelIds: miniGameLevelIds.bouncyShots,
    name: '弹来弹去',
    getMapPath: (n) => `entity/fight/ModeBulletsRebound/map${n + 1}`,
    getIconPath: getLevelPicturePath,
    // The player has five shots and needs two hits. Each chapter unlocks one level.
    getExtraColumns: (n) => ({
      unlockLv: 1 + n,
      bullet: 5,
      hitRate: opponentHitChanceByShot,
      hitPowAng: [[105, bouncyShotsMaps[n].opponentAimAngle]],
    }),
  }),
  ...replayableChapters.map(({ chapter, id, lvid }) => ({
    id,
    type: Mode.CHAINS,
    lvid,
    name: '末日屠龙',
    icon: getLevelPicturePath(id),
    sortId: chapter,
    unlockLv: chapter,
  })),
  ...createLevelRows({
    type: Mode.TIDEDEFEND,
    levelIds: miniGameLevelIds.hordeDefense,
    name: '尸潮防线',
    getMapPath: (n) => `entity/fight/ModeTideDefend/map${n + 1}`,
    getIconPath: getLevelPicturePath,
    getExtraColumns: () => ({ roleId: 30400 }),
  }),
  ...createLevelRows({
    type: Mode.MANGUARDS,
    levelIds: miniGameLevelIds.oneShot,
    name: '一弹射穿',
    getMapPath: (n) => `TiledMap/ModeManGuardsMap${String(n).padStart(2, '0')}`,
    getIconPath: getLevelPicturePath,
    // A level only takes ten seconds, so each chapter unlocks three levels.
    getExtraColumns: (n) => ({ unlockLv: 1 + Math.floor(n / 3) }),
  }),
  ...createLevelRows({
    type: Mode.ALLOUTATTACK,
    levelIds: miniGameLevelIds.allOutAttack,
    name: '全军出击',
    getMapPath: (n) => `entity/fight/ModeAllOutAttack/map${n + 1}`,
    getIconPath: getLevelPicturePath,
    // Hit points of the enemy's base, and the damage that each soldier deals to it.
    getExtraColumns: (n) => ({ otherValue: [[[250, 150, 400][n], 1]] }),
  }),
  ...createLevelRows({
    type: Mode.DRAGONWAR,
    levelIds: miniGameLevelIds.dragonWar,
    name: '龙神战争',
    // Background images of the road, and of the battle at its end.
    getMapPath: () => 'img/map/ground08|img/map/ground011',
    getIconPath: getLevelIconPath,
    getExtraColumns: (n) => ({
      path: dragonBattleRoutesJson,
      name: ['龙神战争', '龙神试炼'][n],
      ...popupLevelColumns,
    }),
  }),
  ...createLevelRows({
    type: Mode.GUARDINGMID,
    levelIds: miniGameLevelIds.holdTheMiddle,
    name: '守中路',
    getMapPath: () => HOLD_THE_MIDDLE_MAP_PATH,
    getIconPath: getLevelIconPath,
    getExtraColumns: (n) => ({
      ...popupLevelColumns,
      name: ['守中路', '抢木桶', '破铁甲'][n],
      roleId: 30900,
      // Id of the pet that fights beside the hero.
      otherValue: [[30901]],
    }),
  }),
  {
    ...holdTheMiddleDemoIds,
    type: Mode.GUARDINGMID,
    tabId: 1,
    name: '守中路',
    lvPrefab: HOLD_THE_MIDDLE_MAP_PATH,
  },
  {
    id: 9000,
    type: Mode.JUMPBALL,
    ...popupLevelColumns,
    name: '弹跳球',
    icon: getLevelIconPath(9000),
    lvPrefab: 'entity/fight/ModeJumpBall/map',
  },
];
export default rows;
