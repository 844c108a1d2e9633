import { MonsterMovement, type MonsterRow, MonsterType } from '#game/config/MonsterCfg';
import {
  CIRCLING_DRAGON_SKIN,
  DOWNWARD_FACING_DRAGON_SKIN,
  type DragonSkin,
  dragonSkins,
} from './facts/dragonSkins';
import { knifeDuels } from './facts/knifeDuels';

/** Buff that speeds up a dragon while it enters the field. */
const ENTRANCE_SPEED_BUFF_ID = 9999;

const getSkeletonPath = (id: number): string => `bones/monster/m${id}`;
const createDragonSegmentRow = (id: number, name: string): MonsterRow => ({
  id,
  name,
  type: MonsterType.Common,
  Scale: 1,
  img: `img/monster/${id}`,
});

/**
 * Returns the path of the head's skeleton. Heads with the suffix "_f" are drawn facing down and rotate with the path.
 */
const getHeadSkeletonPath = ({ name, headMonsterId }: DragonSkin): string =>
  name === DOWNWARD_FACING_DRAGON_SKIN.name
    ? `${getSkeletonPath(headMonsterId)}_f`
    : getSkeletonPath(headMonsterId);

const createDragonPartRows = (skin: DragonSkin): MonsterRow[] => [
  {
    id: skin.headMonsterId,
    name: skin.name,
    type: MonsterType.Common,
    Scale: 1,
    spine: getHeadSkeletonPath(skin),
    buff: [ENTRANCE_SPEED_BUFF_ID],
  },
  createDragonSegmentRow(skin.segmentMonsterId, skin.name),
  createDragonSegmentRow(skin.tailMonsterId, skin.name),
];

const bossClawDefaults = { type: MonsterType.Common, Scale: 2.5, spine: 'bones/monster/long_boss_hand' };
const bossPartRows: MonsterRow[] = [
  { id: 30280, name: '左爪', ...bossClawDefaults, skill: [6740] },
  {
    id: 30281,
    name: '神龙',
    type: MonsterType.Boss,
    Scale: 2.5,
    spine: getSkeletonPath(30281),
    skill: [6640, 6660, 6680, 6700, 6720],
  },
  { id: 30282, name: '右爪', ...bossClawDefaults, skill: [6760] },
  {
    id: 30283,
    name: '陨石',
    type: MonsterType.Common,
    Scale: 3,
    spine: getSkeletonPath(30283),
    normalAtk: 66600,
    buff: [9063],
  },
];

const createMonsterRow = (id: number, name: string, type = MonsterType.Common, Scale = 1): MonsterRow => ({
  id,
  name,
  type,
  Scale,
  spine: getSkeletonPath(id),
});

const createDuelOpponentRow = (id: number, skill: number, name = '对手'): MonsterRow => ({
  id,
  name,
  type: MonsterType.Common,
  Scale: 1,
  spine: `bones/role/${id}`,
  icon: `img/icon/o${id}`,
  skill: [skill],
});

/** The dragons in Horde Defense. The id of a dragon determines its path. The last dragon is the boss. */
const hordeDefenseDragonRows = [999999991, 999999992, 999999993, 999999910].map((id, i) => ({
  id,
  name: '尸潮巨龙',
  type: MonsterType.TideDragon,
  Scale: 1,
  spine: getSkeletonPath(dragonSkins[i].headMonsterId),
  buff: [ENTRANCE_SPEED_BUFF_ID],
}));

const rows: MonsterRow[] = [
  ...dragonSkins.flatMap(createDragonPartRows),
  ...createDragonPartRows(DOWNWARD_FACING_DRAGON_SKIN),
  {
    ...createDragonPartRows(DOWNWARD_FACING_DRAGON_SKIN)[0],
    id: CIRCLING_DRAGON_SKIN.headMonsterId,
    name: CIRCLING_DRAGON_SKIN.name,
    type: MonsterType.CircleDragon,
  },
  { id: 10000, name: '火药桶', type: MonsterType.Common, Scale: 2, spine: 'bones/monster/tong' },
  ...bossPartRows,
  ...hordeDefenseDragonRows,
  createMonsterRow(101, '小僵尸'),
  createMonsterRow(102, '快递僵尸'),
  createMonsterRow(103, '铁桶僵尸'),
  createMonsterRow(104, '胖僵尸'),
  createMonsterRow(105, '橄榄球僵尸'),
  createMonsterRow(106, '厨师僵尸'),
  { ...createMonsterRow(111, '滑步僵尸'), spine: getSkeletonPath(105), moveType: MonsterMovement.Zigzag },
  { ...createMonsterRow(112, '空降僵尸'), spine: getSkeletonPath(102), moveType: MonsterMovement.FlyIn },
  createMonsterRow(110, '精英僵尸', MonsterType.Elite, 1.3),
  createMonsterRow(120, '僵尸王', MonsterType.Boss, 2),
  // Zombies that are drawn facing right.
  createMonsterRow(131, '小僵尸'),
  createMonsterRow(132, '快递僵尸'),
  createMonsterRow(133, '铁桶僵尸'),
  createMonsterRow(134, '胖僵尸'),
  createMonsterRow(135, '橄榄球僵尸'),
  createMonsterRow(136, '厨师僵尸'),
  createMonsterRow(139, '僵尸王', MonsterType.Boss, 1.6),
  createMonsterRow(30411, '士兵'),
  // Zombies in the mini-game Hold the Middle. They explode more violently than other zombies when they die.
  { ...createMonsterRow(80003, '炸弹僵尸'), spine: getSkeletonPath(103) },
  { ...createMonsterRow(80004, '炸弹胖僵尸'), spine: getSkeletonPath(104) },
  ...knifeDuels.map(({ opponentId, skillId, name }) => createDuelOpponentRow(opponentId, skillId, name)),
  createDuelOpponentRow(31002, 3020),
  createDuelOpponentRow(31003, 3040),
  createMonsterRow(31004, '宝箱'),
];
export default rows;
