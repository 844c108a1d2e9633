import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { createWavesForLevels } from './wave';

/**
 * The functions below create the gates and obstacles on the road in Dragon War. Gates change the size of the player's
 * dragon, which is counted in bodies. Each row of the road has a gate on each side, or one obstacle across the whole
 * road.
 */

const plusGate = (n: number): number[] => [1, n];
const minusGate = (n: number): number[] => [2, n];
const timesGate = (n: number): number[] => [3, n];
const dividedByGate = (n: number): number[] => [4, n];
const lock = (n: number): number[][] => [[5, n]];
/**
 * Creates the end of the road, where the battle against the enemy's dragon begins. `segments` is the number of the
 * dragon's segments, and `bodies` is the number of bodies in each segment.
 */
const battleEntrance = (segments: number, bodies: number): number[][] => [[10, segments, bodies]];

const roadsByLevel: number[][][][] = [
  [
    [plusGate(5), timesGate(2)],
    [timesGate(2), plusGate(8)],
    [minusGate(4), dividedByGate(2)],
    [plusGate(10), timesGate(3)],
    // The right side of this row is empty.
    [plusGate(20)],
    [timesGate(2), plusGate(40)],
    [dividedByGate(2), minusGate(30)],
    [plusGate(45), timesGate(2)],
    battleEntrance(12, 7),
  ],
  [
    [plusGate(12), timesGate(3)],
    [timesGate(2), plusGate(10)],
    lock(8),
    [plusGate(10), timesGate(2)],
    [dividedByGate(2), minusGate(12)],
    lock(10),
    [timesGate(3), plusGate(20)],
    [plusGate(15), timesGate(2)],
    battleEntrance(11, 4),
  ],
];

export const dragonWarWaves: BagMonsterLvRow[] = createWavesForLevels(
  miniGameLevelIds.dragonWar,
  roadsByLevel,
  (road) => road.map((buffList) => ({ name: '龙战', monId: [101], hp: 1, bronTime: 1.6, buffList })),
);
