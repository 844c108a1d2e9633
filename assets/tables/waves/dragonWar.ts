import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniLevels } from '../facts/miniLevels';
import { levels } from './wave';

/** What a row of the road does to the number of bodies: a gate on either side, or something across the whole road. */
const plus = (n: number): number[] => [1, n];
const minus = (n: number): number[] => [2, n];
const times = (n: number): number[] => [3, n];
const parts = (n: number): number[] => [4, n];
const lock = (n: number): number[][] => [[5, n]];
/** Door to the battle: enemy segments, bodies in each. */
const door = (segments: number, bodies: number): number[][] => [[10, segments, bodies]];

const roads: number[][][][] = [
  [
    [plus(5), times(2)],
    [times(2), plus(8)],
    [minus(4), parts(2)],
    [plus(10), times(3)],
    // Nothing stands on the right.
    [plus(20)],
    [times(2), plus(40)],
    [parts(2), minus(30)],
    [plus(45), times(2)],
    door(12, 7),
  ],
  [
    [plus(12), times(3)],
    [times(2), plus(10)],
    lock(8),
    [plus(10), times(2)],
    [parts(2), minus(12)],
    lock(10),
    [times(3), plus(20)],
    [plus(15), times(2)],
    door(11, 4),
  ],
];

export const dragonWarRoads: BagMonsterLvRow[] = levels(miniLevels.dragonWar, roads, (road) =>
  road.map((buffList) => ({ name: '龙战', monId: [101], hp: 1, bronTime: 1.6, buffList })),
);
