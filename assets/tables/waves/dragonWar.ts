import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { createWavesForLevels } from './wave';

/**
 * The functions below create the gates and obstacles on the road in Dragon War. Gates change the strength of the
 * player's dragon, which is measured in bodies. Each row of the road has a gate on each side, or one obstacle across
 * the whole road.
 */

const createAdditionGateData = (n: number): number[] => [1, n];
const createSubtractionGateData = (n: number): number[] => [2, n];
const createMultiplicationGateData = (n: number): number[] => [3, n];
const createDivisionGateData = (n: number): number[] => [4, n];
const lock = (n: number): number[][] => [[5, n]];
/**
 * Creates the end of the road, where the battle against the enemy's dragon begins. `segments` is the number of segments
 * of this dragon, and `bodies` is the strength of each segment.
 */
const createFinalBattleData = (segments: number, bodies: number): number[][] => [[10, segments, bodies]];

const gateRowsByLevel: number[][][][] = [
  [
    [createAdditionGateData(5), createMultiplicationGateData(2)],
    [createMultiplicationGateData(2), createAdditionGateData(8)],
    [createSubtractionGateData(4), createDivisionGateData(2)],
    [createAdditionGateData(10), createMultiplicationGateData(3)],
    // The right side of this row is empty.
    [createAdditionGateData(20)],
    [createMultiplicationGateData(2), createAdditionGateData(40)],
    [createDivisionGateData(2), createSubtractionGateData(30)],
    [createAdditionGateData(45), createMultiplicationGateData(2)],
    createFinalBattleData(12, 7),
  ],
  [
    [createAdditionGateData(12), createMultiplicationGateData(3)],
    [createMultiplicationGateData(2), createAdditionGateData(10)],
    lock(8),
    [createAdditionGateData(10), createMultiplicationGateData(2)],
    [createDivisionGateData(2), createSubtractionGateData(12)],
    lock(10),
    [createMultiplicationGateData(3), createAdditionGateData(20)],
    [createAdditionGateData(15), createMultiplicationGateData(2)],
    createFinalBattleData(11, 4),
  ],
];

export const dragonWarWaves: BagMonsterLvRow[] = createWavesForLevels(
  miniGameLevelIds.dragonWar,
  gateRowsByLevel,
  (road) => road.map((buffList) => ({ name: '龙战', monId: [101], hp: 1, bronTime: 1.6, buffList })),
);
