import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniLevels } from '../facts/miniLevels';
import { levels } from './wave';

/** Where a burst comes down: from and to so many pixels from the field's left edge. */
type Lane = [left: number, right: number];
const LEFT: Lane = [100, 220];
const MIDDLE: Lane = [330, 420];
const RIGHT: Lane = [530, 650];

/**
 * The enemy's army: [kind, bursts, soldiers in each, seconds from burst to burst, where]. Of several lanes each burst
 * draws one, and without any it comes down at the level's best gates.
 */
type Burst = [monster: number, bursts: number, count: number, seconds: number, ...lanes: Lane[]];

/** The first row's come at once. Raiders fall upon the side that the launcher has left. */
const armies: Burst[][] = [
  [
    [101, 2, 2, 5, MIDDLE],
    [101, 40, 3, 5],
    [102, 20, 2, 11, LEFT, RIGHT],
    [104, 10, 8, 16],
  ],
  [
    [101, 2, 2, 5, MIDDLE],
    [101, 70, 5, 4],
    [103, 30, 6, 7.4, RIGHT, LEFT],
    [105, 18, 12, 14],
  ],
  [
    [102, 2, 2, 5, MIDDLE],
    [102, 40, 4, 4],
    [103, 20, 5, 8.3, LEFT, RIGHT],
    [106, 10, 10, 15],
  ],
];

/** The player's soldiers take speed and hit points from the first row. */
export const allOutWaves: BagMonsterLvRow[] = levels(miniLevels.allOut, armies, (army) =>
  army.map(([monster, sumCount, Count, bronTime, ...bronArea]) => ({
    name: '僵尸',
    monId: [monster],
    sumCount,
    Count,
    bronTime,
    bronSpeed: 0.3,
    bronArea,
    hp: 1,
    atk: 1,
    speed: 130,
  })),
);
