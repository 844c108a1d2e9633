import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { createWavesForLevels } from './wave';

/**
 * The functions below create the gates and obstacles on the road in Dragon War. Gates change the strength of the
 * player's dragon, which is measured in bodies. Each row of the road has a gate on each side, or one obstacle across
 * the whole road.
 */

const createAddingGate = (n: number): number[] => [1, n];
const createSubtractingGate = (n: number): number[] => [2, n];
const createMultiplyingGate = (n: number): number[] => [3, n];
const createDividingGate = (n: number): number[] => [4, n];
const lock = (n: number): number[][] => [[5, n]];
/**
 * Creates the end of the road, where the battle against the enemy's dragon begins. `segments` is the number of segments
 * of this dragon, and `bodies` is the strength of each segment.
 */
const createFinalBattleRow = (segments: number, bodies: number): number[][] => [[10, segments, bodies]];

const roadLayoutsByLevel: number[][][][] = [
  [
    [createAddingGate(5), createMultiplyingGate(2)],
    [createMultiplyingGate(2), createAddingGate(8)],
    [createSubtractingGate(4), createDividingGate(2)],
    [createAddingGate(10), createMultiplyingGate(3)],
    // The right side of this row is empty.
    [createAddingGate(20)],
    [createMultiplyingGate(2), createAddingGate(40)],
    [createDividingGate(2), createSubtractingGate(30)],
    [createAddingGate(45), createMultiplyingGate(2)],
    createFinalBattleRow(12, 7),
  ],
  [
    [createAddingGate(12), createMultiplyingGate(3)],
    [createMultiplyingGate(2), createAddingGate(10)],
    lock(8),
    [createAddingGate(10), createMultiplyingGate(2)],
    [createDividingGate(2), createSubtractingGate(12)],
    lock(10),
    [createMultiplyingGate(3), createAddingGate(20)],
    [createAddingGate(15), createMultiplyingGate(2)],
    createFinalBattleRow(11, 4),
  ],
];

export const dragonWarWaves: BagMonsterLvRow[] = createWavesForLevels(
  miniGameLevelIds.dragonWar,
  roadLayoutsByLevel,
  (road) => road.map((buffList) => ({ name: '龙战', monId: [101], hp: 1, bronTime: 1.6, buffList })),
);
