import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { createWavesForLevels } from './wave';

/**
 * The functions below create the gates and obstacles on the road in Dragon War. Gates change the strength of the
 * player's dragon, which is measured in bodies. Each row of the road has a gate on each side, or one obstacle across
 * the whole road.
 */

const createPlusGate = (n: number): number[] => [1, n];
const createMinusGate = (n: number): number[] => [2, n];
const createTimesGate = (n: number): number[] => [3, n];
const createDivideGate = (n: number): number[] => [4, n];
const lock = (n: number): number[][] => [[5, n]];
/**
 * Creates the end of the road, where the battle against the enemy's dragon begins. `segments` is the number of segments
 * of this dragon, and `bodies` is the strength of each segment.
 */
const createBattleEntrance = (segments: number, bodies: number): number[][] => [[10, segments, bodies]];

const roadsByLevel: number[][][][] = [
  [
    [createPlusGate(5), createTimesGate(2)],
    [createTimesGate(2), createPlusGate(8)],
    [createMinusGate(4), createDivideGate(2)],
    [createPlusGate(10), createTimesGate(3)],
    // The right side of this row is empty.
    [createPlusGate(20)],
    [createTimesGate(2), createPlusGate(40)],
    [createDivideGate(2), createMinusGate(30)],
    [createPlusGate(45), createTimesGate(2)],
    createBattleEntrance(12, 7),
  ],
  [
    [createPlusGate(12), createTimesGate(3)],
    [createTimesGate(2), createPlusGate(10)],
    lock(8),
    [createPlusGate(10), createTimesGate(2)],
    [createDivideGate(2), createMinusGate(12)],
    lock(10),
    [createTimesGate(3), createPlusGate(20)],
    [createPlusGate(15), createTimesGate(2)],
    createBattleEntrance(11, 4),
  ],
];

export const dragonWarWaves: BagMonsterLvRow[] = createWavesForLevels(
  miniGameLevelIds.dragonWar,
  roadsByLevel,
  (road) => road.map((buffList) => ({ name: '龙战', monId: [101], hp: 1, bronTime: 1.6, buffList })),
);
