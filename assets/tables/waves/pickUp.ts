import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { createWavesForLevels, type LevelRow } from './wave';

/**
 * Ordinary monsters in Bullet Rain. All monsters of this mini-game cross the field from right to left, and are drawn
 * facing right.
 */
const regularMonsterStats = { monId: [131, 132], toughness: 1, speed: 60 };
const fastMonsterStats = { monId: [135], toughness: 0.6, speed: 110 };
const giantMonsterStats = { monId: [133, 134], toughness: 2, speed: 45 };

/**
 * A round of monsters, which appear in rows of five. `seconds` is the time between two rows. The next round begins when
 * all monsters of the current round are defeated.
 */
type MonsterRound = [monsters: typeof regularMonsterStats, rows: number, seconds: number];

interface LevelDefinition {
  /** Hit points of an ordinary monster. The `toughness` of all other monsters is relative to it. */
  hp: number;
  rounds: MonsterRound[];
}

const levelDefinitions: LevelDefinition[] = [
  {
    hp: 76,
    rounds: [
      [regularMonsterStats, 3, 3],
      [regularMonsterStats, 6, 2],
      [giantMonsterStats, 4, 3],
    ],
  },
  {
    hp: 76,
    rounds: [
      [regularMonsterStats, 3, 3],
      [fastMonsterStats, 6, 1.5],
      [regularMonsterStats, 7, 2],
    ],
  },
  {
    hp: 59,
    rounds: [
      [regularMonsterStats, 3, 3],
      [giantMonsterStats, 4, 3.5],
      [fastMonsterStats, 8, 1.5],
    ],
  },
  {
    hp: 68,
    rounds: [
      [regularMonsterStats, 3, 4],
      [giantMonsterStats, 4, 3.5],
      [regularMonsterStats, 8, 1.9],
    ],
  },
  {
    hp: 160,
    rounds: [
      [regularMonsterStats, 2, 5],
      [fastMonsterStats, 8, 1.2],
      [giantMonsterStats, 14, 1.4],
    ],
  },
];

/**
 * Speed at which the game counts down the time until the next row of monsters. Times in the table have to be multiplied
 * by this factor.
 */
const ROUND_COUNTDOWN_SPEED_FACTOR = 2;

const createRoundRow = (
  [{ monId, toughness, speed }, sumCount, seconds]: MonsterRound,
  index: number,
  hp: number,
): LevelRow => ({
  round: index + 1,
  name: '僵尸',
  monId,
  sumCount,
  Count: 5,
  bronTime: ROUND_COUNTDOWN_SPEED_FACTOR * seconds,
  bronSpeed: 0.1,
  hp: Math.round(hp * toughness),
  atk: 5,
  speed,
});

export const bulletRainWaves: BagMonsterLvRow[] = createWavesForLevels(
  miniGameLevelIds.bulletRain,
  levelDefinitions,
  ({ hp, rounds }) => rounds.map((round, index) => createRoundRow(round, index, hp)),
);
