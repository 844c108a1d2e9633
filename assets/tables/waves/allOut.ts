import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniLevels } from '../facts/miniLevels';
import { wave } from './wave';

/** Bursts of the enemy's army: [kind, bursts, soldiers in each, seconds from burst to burst]. */
type Burst = [monster: number, bursts: number, count: number, seconds: number];

/** The first row's come at once. */
const armies: Burst[][] = [
  [
    [101, 40, 3, 4],
    [102, 20, 3, 9],
    [104, 10, 8, 16],
  ],
  [
    [101, 70, 6, 2.65],
    [103, 30, 6, 6],
    [105, 18, 12, 10.6],
  ],
  [
    [102, 40, 4, 4],
    [103, 20, 4, 9],
    [106, 10, 8, 16],
  ],
];

/** The player's soldiers take speed and hit points from the first row. */
export const allOutWaves: BagMonsterLvRow[] = miniLevels.allOut.flatMap((lv, level) =>
  armies[level].map(([monster, sumCount, Count, bronTime], i) =>
    wave({
      id: 1000 * lv + 10 + i,
      lv,
      name: '僵尸',
      monId: [monster],
      sumCount,
      Count,
      bronTime,
      bronSpeed: 0.3,
      hp: 1,
      atk: 1,
      speed: 130,
    }),
  ),
);
