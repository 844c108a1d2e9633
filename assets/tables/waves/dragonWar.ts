import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { createWavesForLevels } from './wave';

/**
 * The functions below create the gates and obstacles on the road in Dragon War. Gates change the strength of the
 * player's dragon, which is measured in bodies. Each row of the road has a gate on each side, or one obstacle across
 * the whole road.
 */

const createAdditionGate = (n: number): number[] => [1, n];
const createSubtractionGate = (n: number): number[] => [2, n];
const createMultiplicationGate = (n: number): number[] => [3, n];
const createDivisionGate = (n: number): number[] => [4, n];
const lock = (n: number): number[][] => [[5, n]];
/**
 * Creates the end of the road, where the battle against the enemy's dragon begins. `segments` is the number of segments
 * of this dragon, and `bodies` is the strength of each segment.
 */
const createFinalBattle = (segments: number, bodies: number): number[][] => [[10, segments, bodies]];

const gateRowsByLevel: number[][][][] = [
  [
    [createAdditionGate(5), createMultiplicationGate(2)],
    [createMultiplicationGate(2), createAdditionGate(8)],
    [createSubtractionGate(4), createDivisionGate(2)],
    [createAdditionGate(10), createMultiplicationGate(3)],
    // The right side of this row is empty.
    [createAdditionGate(20)],
    [createMultiplicationGate(2), createAdditionGate(40)],
    [createDivisionGate(2), createSubtractionGate(30)],
    [createAdditionGate(45), createMultiplicationGate(2)],
    createFinalBattle(12, 7),
  ],
  [
    [createAdditionGate(12), createMultiplicationGate(3)],
    [createMultiplicationGate(2), createAdditionGate(10)],
    lock(8),
    [createAdditionGate(10), createMultiplicationGate(2)],
    [createDivisionGate(2), createSubtractionGate(12)],
    lock(10),
    [createMultiplicationGate(3), createAdditionGate(20)],
    [createAdditionGate(15), createMultiplicationGate(2)],
    createFinalBattle(11, 4),
  ],
];

export const dragonWarWaves: BagMonsterLvRow[] = createWavesForLevels(
  miniGameLevelIds.dragonWar,
  gateRowsByLevel,
  (road) => road.map((buffList) => ({ name: '龙战', monId: [101], hp: 1, bronTime: 1.6, buffList })),
);
