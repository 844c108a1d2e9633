import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniGameLevels } from '../facts/miniGameLevels';
import { createLevels } from './wave';

/**
 * These functions create the gates and obstacles on the road in Dragon War. Gates change the number of bodies, which is
 * the size of the player's dragon. Each row of the road has a gate on each side, or one obstacle across the whole road.
 */
const plus = (n: number): number[] => [1, n];
const minus = (n: number): number[] => [2, n];
const times = (n: number): number[] => [3, n];
const dividedBy = (n: number): number[] => [4, n];
const lock = (n: number): number[][] => [[5, n]];
/**
 * Creates the end of the road, where the battle against the enemy's dragon begins. `segments` is the length of this
 * dragon, and `bodies` is the number of bodies in each segment.
 */
const battleEntrance = (segments: number, bodies: number): number[][] => [[10, segments, bodies]];

const roads: number[][][][] = [
  [
    [plus(5), times(2)],
    [times(2), plus(8)],
    [minus(4), dividedBy(2)],
    [plus(10), times(3)],
    // The right side of this row is empty.
    [plus(20)],
    [times(2), plus(40)],
    [dividedBy(2), minus(30)],
    [plus(45), times(2)],
    battleEntrance(12, 7),
  ],
  [
    [plus(12), times(3)],
    [times(2), plus(10)],
    lock(8),
    [plus(10), times(2)],
    [dividedBy(2), minus(12)],
    lock(10),
    [times(3), plus(20)],
    [plus(15), times(2)],
    battleEntrance(11, 4),
  ],
];

export const dragonWarRoads: BagMonsterLvRow[] = createLevels(miniGameLevels.dragonWar, roads, (road) =>
  road.map((buffList) => ({ name: '龙战', monId: [101], hp: 1, bronTime: 1.6, buffList })),
);
