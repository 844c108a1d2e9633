import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { Mode } from '#game/config/modes';
import { exactThrow, knifeDuels } from './facts/knifeDuels';
import { fightsAgain, guardingTaste, miniLevels } from './facts/miniLevels';
import { reboundMaps } from './facts/reboundMaps';

/** Listed in the entry pop-up. */
const listed = { tabId: 1, tagShow: 1 };

/** The opponent misses at first and gets better with every throw. */
const hitRate = [0.3, 0.4, 0.7, 1];

interface Series {
  type: Mode;
  lvids: number[];
  name: string;
  /** Path of the n-th level's map, counted from 0. */
  map: (n: number) => string;
  /** Picture of a level; without one the hub shows its mode's. */
  icon?: (lvid: number) => string;
  more?: (n: number) => Partial<MiniGameLvRow>;
}

/** Levels whose number is also that of their waves; from the third on they want the main chapters. */
const series = ({ type, lvids, name, map, icon, more }: Series): MiniGameLvRow[] =>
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

/** Both dragons wind towards the middle: their heads meet, part and meet again. */
const ownRoute: Point[] = [
  [-330, -900],
  ...Array.from({ length: 5 }, (): Point[] => [
    [-330, -250],
    [-60, 0],
    [-330, 250],
  ]).flat(),
];
const enemyRoute = ownRoute.map(([x, y]): Point => [-x, -y]);
const asPoints = (route: Point[]) => route.map(([x, y]) => ({ x: x + 0, y: y + 0 }));
const duelRoutes = JSON.stringify([asPoints(ownRoute), asPoints(enemyRoute)]);

/** What waits in a level, as `assets/art/img/hub/levels.svg.ts` draws it. */
const sightOf = (level: number): string => `img/hub/${level}`;

/** Games whose mode has no picture. */
const iconOf = (game: number): string => `img/icon/l${game}`;

const CUT_THE_PATTERN = 'plorx_qiv/prefab/level/plorx_qiv_level-17366';
const MERGE_FRUIT = 'plorx_qiv/prefab/level/plorx_qiv_level-29487';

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
    hitPowAng: [exactThrow(duel)],
  })),
  { id: 300, type: Mode.MATERIAL, ...listed, name: '裁剪图案', icon: iconOf(300), lvPrefab: CUT_THE_PATTERN },
  ...miniLevels.fruits.map((id, n) => ({
    id,
    type: Mode.MATERIAL,
    name: '合成葡萄',
    icon: iconOf(400),
    ...(n === 0 ? listed : {}),
    lvPrefab: n === 0 ? MERGE_FRUIT : `${MERGE_FRUIT}_${n}`,
  })),
  ...series({
    type: Mode.PICKUPBULLETS,
    lvids: miniLevels.pickUp,
    name: '让子弹飞',
    map: (n) => `entity/fight/ModePickUpBullets/map${n + 1}`,
    icon: sightOf,
    // The last level's weapon has to be set free.
    more: (n) => ({ bullet: 120, skillAnim: [n < 4 ? 5000 : 5020, 'idle', 'attack'] }),
  }),
  ...series({
    type: Mode.BULLETSREBOUND,
    lvids: miniLevels.rebound,
    name: '弹来弹去',
    map: (n) => `entity/fight/ModeBulletsRebound/map${n + 1}`,
    icon: sightOf,
    // Two hits are enough, and three shots may miss. One level a chapter.
    more: (n) => ({
      unlockLv: 1 + n,
      bullet: 5,
      hitRate,
      hitPowAng: [[105, reboundMaps[n].opponentsAngle]],
    }),
  }),
  ...fightsAgain.map(({ chapter, id, lvid }) => ({
    id,
    type: Mode.CHAINS,
    lvid,
    name: '末日屠龙',
    icon: sightOf(id),
    sortId: chapter,
    unlockLv: chapter,
  })),
  ...series({
    type: Mode.TIDEDEFEND,
    lvids: miniLevels.tideDefend,
    name: '尸潮防线',
    map: (n) => `entity/fight/ModeTideDefend/map${n + 1}`,
    icon: sightOf,
    more: () => ({ roleId: 30400 }),
  }),
  ...series({
    type: Mode.MANGUARDS,
    lvids: miniLevels.guards,
    name: '一弹射穿',
    map: (n) => `TiledMap/ModeManGuardsMap${String(n).padStart(2, '0')}`,
    icon: sightOf,
    // Each takes ten seconds: three a chapter.
    more: (n) => ({ unlockLv: 1 + Math.floor(n / 3) }),
  }),
  ...series({
    type: Mode.ALLOUTATTACK,
    lvids: miniLevels.allOut,
    name: '全军出击',
    map: (n) => `entity/fight/ModeAllOutAttack/map${n + 1}`,
    icon: sightOf,
    // [hit points of the enemy's base, damage of a soldier]
    more: (n) => ({ otherValue: [[[250, 150, 400][n], 1]] }),
  }),
  ...series({
    type: Mode.DRAGONWAR,
    lvids: miniLevels.dragonWar,
    name: '龙神战争',
    // Backgrounds of the run and of the battle.
    map: () => 'img/map/ground08|img/map/ground011',
    icon: iconOf,
    more: (n) => ({
      path: duelRoutes,
      name: ['龙神战争', '龙神试炼'][n],
      ...listed,
    }),
  }),
  ...series({
    type: Mode.GUARDINGMID,
    lvids: miniLevels.guardingMid,
    name: '守中路',
    map: () => 'entity/fight/ModeGuardingMid/map',
    icon: iconOf,
    more: (n) => ({
      ...listed,
      name: ['守中路', '抢木桶', '破铁甲'][n],
      roleId: 30900,
      // The pet.
      otherValue: [[30901]],
    }),
  }),
  { ...guardingTaste, type: Mode.GUARDINGMID, tabId: 1, name: '守中路' },
  {
    id: 9000,
    type: Mode.JUMPBALL,
    ...listed,
    name: '弹跳球',
    icon: iconOf(9000),
    lvPrefab: 'entity/fight/ModeJumpBall/map',
  },
];
export default rows;
