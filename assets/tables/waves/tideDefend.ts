import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { DropEntry } from '#game/config/columnTypes';
import { dragonSkins } from '../facts/dragonSkins';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { createWaveRow, createWavesForLevels, type LevelRow } from './wave';

/*
 * Waves of Horde Defense. Gates improve the turret, and barrels contain cards. The player loses if walkers or dragons
 * get through.
 */

enum GateOperation {
  Plus = 1,
  Minus = 2,
  Times = 3,
  Divided = 4,
  Unknown = 5,
}
const DAMAGE_BUFF_ID = 4000;
const FIRE_RATE_BUFF_ID = 4001;
const BULLET_COUNT_BUFF_ID = 4002;

/** Effect of one side of a gate. If there are several amounts, one of them is picked at random. */
type GateSide = [buff: number, operation: GateOperation, amount: number | number[]];

/** Hit points of a gate. Bullets don't reduce them. */
const GATE_HP = 100000;
const createGateSpawn = (bronTime: number, ...buffList: GateSide[]): LevelRow => ({
  name: '门',
  monId: [101],
  hp: GATE_HP,
  atk: 0,
  // Gates move fast, because they block all bullets as long as they are on the field.
  speed: 190,
  bronTime,
  // The gate covers the whole width of the field, so it always appears in the middle.
  bronArea: [FULL_WIDTH_LANE, FULL_WIDTH_LANE],
  bronMatrix: [[0, 1]],
  buffList,
});

/** Range in which monsters appear, in pixels from the left edge of the field. */
type Lane = [left: number, right: number];
const FULL_WIDTH_LANE: Lane = [90, 660];
const LEFT_LANE: Lane = [70, 280];
const RIGHT_LANE: Lane = [470, 680];

/** Creates a narrow gate, which only affects the turret if the turret is below it. */
const createGateSpawnInOneLane = (bronTime: number, lane: Lane, buffList: GateSide): LevelRow => ({
  ...createGateSpawn(bronTime, buffList),
  bronArea: [lane, lane],
  bronMatrix: undefined,
});

/** Creates a barrel with cards. The player has to shoot the barrel open before it leaves the field. */
const createBarrelSpawn = (bronTime: number, hp: number, lane: Lane, isGolden = false): LevelRow => ({
  name: '木桶',
  monId: [10000],
  hp,
  speed: 70,
  bronTime,
  bronArea: [lane, lane],
  dropExpRatio: [[Item.buffSelect, isGolden ? 2 : 1, 100, 1]],
});

/**
 * Creates a group of `Count` walkers that appear one after another. The group appears every `bronTime` seconds,
 * `repetitions` times in total.
 */
const createMonsterGroupSpawn = (
  monster: number,
  bronTime: number,
  lane: Lane,
  Count: number,
  hp: number,
  repetitions = 1,
  speed = 75,
): LevelRow => ({
  name: '僵尸',
  monId: [monster],
  sumCount: repetitions,
  bronTime,
  Count,
  bronSpeed: 0.5,
  bronArea: [lane, lane],
  hp,
  speed,
});

const [WEST, MIDDLE, EAST, BOSS] = [999999991, 999999992, 999999993, 999999910];
const createDragon = (type: number, bronTime: number, hp: number): LevelRow => ({
  name: '巨龙',
  monId: [type],
  hp,
  bronTime,
});

/**
 * Waves of each level. The better side of a gate is always the side above most of the enemies. Only a gate that hides
 * its value can take away more than the turret has gained so far. A wrong choice at the first gate does little harm.
 */
const wavesByLevel: LevelRow[][] = [
  // This level has gates, and a barrel with cards.
  [
    createGateSpawn(
      0.5,
      [BULLET_COUNT_BUFF_ID, GateOperation.Plus, 3],
      [DAMAGE_BUFF_ID, GateOperation.Plus, 1],
    ),
    createMonsterGroupSpawn(101, 2, LEFT_LANE, 7, 60),
    createMonsterGroupSpawn(101, 7, RIGHT_LANE, 9, 100),
    createGateSpawn(13, [DAMAGE_BUFF_ID, GateOperation.Minus, 8], [DAMAGE_BUFF_ID, GateOperation.Plus, 15]),
    createBarrelSpawn(15, 300, LEFT_LANE),
    createMonsterGroupSpawn(102, 17, FULL_WIDTH_LANE, 14, 300),
    createGateSpawn(
      26,
      [FIRE_RATE_BUFF_ID, GateOperation.Times, 1],
      [BULLET_COUNT_BUFF_ID, GateOperation.Plus, 1],
    ),
    createMonsterGroupSpawn(102, 27, LEFT_LANE, 14, 900),
    createMonsterGroupSpawn(103, 33, RIGHT_LANE, 16, 1500),
    createMonsterGroupSpawn(103, 40, FULL_WIDTH_LANE, 24, 2400),
  ],
  // This level has two dragons, one on each side. Some of their segments contain cards.
  [
    createGateSpawn(
      0.5,
      [FIRE_RATE_BUFF_ID, GateOperation.Divided, 4],
      [BULLET_COUNT_BUFF_ID, GateOperation.Plus, 3],
    ),
    createMonsterGroupSpawn(102, 2, RIGHT_LANE, 9, 300),
    createDragon(WEST, 8, 400),
    createMonsterGroupSpawn(102, 12, RIGHT_LANE, 12, 600),
    createGateSpawn(
      18,
      [DAMAGE_BUFF_ID, GateOperation.Times, 1],
      [DAMAGE_BUFF_ID, GateOperation.Unknown, [10, 20]],
    ),
    createBarrelSpawn(22, 2000, RIGHT_LANE),
    createMonsterGroupSpawn(104, 25, LEFT_LANE, 14, 3000),
    createDragon(EAST, 32, 3000),
    createGateSpawn(
      38,
      [DAMAGE_BUFF_ID, GateOperation.Minus, 8],
      [FIRE_RATE_BUFF_ID, GateOperation.Times, 1],
    ),
    createMonsterGroupSpawn(104, 41, LEFT_LANE, 16, 11000),
    createMonsterGroupSpawn(105, 48, FULL_WIDTH_LANE, 26, 45000),
  ],
  // This level ends with a dragon that the player has to stop.
  [
    createGateSpawn(
      0.5,
      [DAMAGE_BUFF_ID, GateOperation.Plus, 5],
      [BULLET_COUNT_BUFF_ID, GateOperation.Plus, 1],
    ),
    createMonsterGroupSpawn(103, 2, LEFT_LANE, 8, 200),
    createBarrelSpawn(8, 300, RIGHT_LANE),
    createMonsterGroupSpawn(103, 10, FULL_WIDTH_LANE, 12, 400),
    createGateSpawn(
      16,
      [BULLET_COUNT_BUFF_ID, GateOperation.Plus, 4],
      [DAMAGE_BUFF_ID, GateOperation.Unknown, [10, 20]],
    ),
    createMonsterGroupSpawn(105, 19, LEFT_LANE, 14, 1500),
    createGateSpawnInOneLane(25, RIGHT_LANE, [DAMAGE_BUFF_ID, GateOperation.Plus, 20]),
    createBarrelSpawn(28, 2000, LEFT_LANE, true),
    createMonsterGroupSpawn(105, 30, FULL_WIDTH_LANE, 12, 3000),
    createDragon(BOSS, 36, 10000),
    createGateSpawn(
      44,
      [DAMAGE_BUFF_ID, GateOperation.Times, 1],
      [FIRE_RATE_BUFF_ID, GateOperation.Times, 1],
    ),
    createMonsterGroupSpawn(106, 50, FULL_WIDTH_LANE, 20, 23000),
  ],
];

/**
 * Number of segments of each dragon. With more segments, the head would leave the field before the last segment has
 * appeared.
 */
const DRAGON_SEGMENT_COUNT = 13;
const CARD_DROPS: DropEntry[] = [[Item.buffSelect, 1, 100, 1]];
const dragonWaveRows = [WEST, MIDDLE, EAST, BOSS].flatMap((lv, type): BagMonsterLvRow[] => {
  const { headMonsterId, segmentMonsterId, tailMonsterId } = dragonSkins[type];
  const row = (index: number, name: string, monster: number, hp: number): BagMonsterLvRow =>
    createWaveRow({ id: 999000000 + 1000 * type + index, name, lv, monId: [monster], hp, speed: 110 });
  return [
    row(0, '龙头', headMonsterId, 1),
    ...Array.from({ length: DRAGON_SEGMENT_COUNT }, (_, i) => ({
      ...row(i + 1, `龙身体${i + 1}`, segmentMonsterId, 20 + 10 * i),
      dropExpRatio: i % 4 === 3 ? CARD_DROPS : undefined,
    })),
    row(DRAGON_SEGMENT_COUNT + 1, '龙尾巴', tailMonsterId, 1),
  ];
});

export const hordeDefenseWaves: BagMonsterLvRow[] = [
  ...createWavesForLevels(miniGameLevelIds.hordeDefense, wavesByLevel, (rows) => rows),
  ...dragonWaveRows,
];
