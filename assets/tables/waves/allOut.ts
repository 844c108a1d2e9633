import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { createWavesForLevels } from './wave';

/** Range in which a group of soldiers appears, in pixels from the left edge of the field. */
type Lane = [left: number, right: number];
const LEFT_LANE: Lane = [100, 220];
const MIDDLE_LANE: Lane = [330, 420];
const RIGHT_LANE: Lane = [530, 650];

/**
 * A part of the enemy's army, which consists of several groups of the same size. `count` is the number of soldiers in
 * each group, and `seconds` is the time between two groups. Each group picks one of the lanes at random. Without lanes,
 * the groups appear above the best gates of the level.
 */
type SoldierGroup = [monster: number, groups: number, count: number, seconds: number, ...lanes: Lane[]];

/**
 * The enemy's army in each level of All Out Attack. The groups in the first row of an army appear immediately. Groups
 * with two lanes can appear on either side, so that the player has to move the launcher.
 */
const enemyArmies: SoldierGroup[][] = [
  [
    [101, 2, 2, 5, MIDDLE_LANE],
    [101, 40, 3, 5],
    [102, 20, 2, 11, LEFT_LANE, RIGHT_LANE],
    [104, 10, 8, 16],
  ],
  [
    [101, 2, 2, 5, MIDDLE_LANE],
    [101, 70, 5, 4],
    [103, 30, 6, 7.4, RIGHT_LANE, LEFT_LANE],
    [105, 18, 12, 14],
  ],
  [
    [102, 2, 2, 5, MIDDLE_LANE],
    [102, 40, 4, 4],
    [103, 20, 5, 8.3, LEFT_LANE, RIGHT_LANE],
    [106, 10, 10, 15],
  ],
];

/** All Out Attack waves. The player's soldiers have the speed and hit points of the first row. */
export const allOutAttackWaves: BagMonsterLvRow[] = createWavesForLevels(
  miniGameLevelIds.allOutAttack,
  enemyArmies,
  (army) =>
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
