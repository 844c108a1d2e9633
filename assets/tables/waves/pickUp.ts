import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { createWavesForLevels, type LevelRow } from './wave';

/**
 * Ordinary monsters in Bullet Rain. All monsters of this mini-game cross the field from right to left, and are drawn
 * facing right.
 */
const regularMonsters = { monId: [131, 132], toughness: 1, speed: 60 };
const runners = { monId: [135], toughness: 0.6, speed: 110 };
const giants = { monId: [133, 134], toughness: 2, speed: 45 };

/**
 * A round of monsters, which appear in rows of five. `seconds` is the time between two rows. The next round begins when
 * all monsters of the current round are defeated.
 */
type MonsterRound = [monsters: typeof regularMonsters, rows: number, seconds: number];

interface LevelRounds {
  /** Hit points of an ordinary monster. The `toughness` of all other monsters is relative to it. */
  hp: number;
  rounds: MonsterRound[];
}

const levelRounds: LevelRounds[] = [
  {
    hp: 76,
    rounds: [
      [regularMonsters, 3, 3],
      [regularMonsters, 6, 2],
      [giants, 4, 3],
    ],
  },
  {
    hp: 76,
    rounds: [
      [regularMonsters, 3, 3],
      [runners, 6, 1.5],
      [regularMonsters, 7, 2],
    ],
  },
  {
    hp: 59,
    rounds: [
      [regularMonsters, 3, 3],
      [giants, 4, 3.5],
      [runners, 8, 1.5],
    ],
  },
  {
    hp: 68,
    rounds: [
      [regularMonsters, 3, 4],
      [giants, 4, 3.5],
      [regularMonsters, 8, 1.9],
    ],
  },
  {
    hp: 160,
    rounds: [
      [regularMonsters, 2, 5],
      [runners, 8, 1.2],
      [giants, 14, 1.4],
    ],
  },
];

/**
 * Speed at which the game counts down the time until the next row of monsters. Times in the table have to be multiplied
 * by this factor.
 */
const COUNTDOWN_SPEED_FACTOR = 2;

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
  bronTime: COUNTDOWN_SPEED_FACTOR * seconds,
  bronSpeed: 0.1,
  hp: Math.round(hp * toughness),
  atk: 5,
  speed,
});

export const bulletRainWaves: BagMonsterLvRow[] = createWavesForLevels(
  miniGameLevelIds.bulletRain,
  levelRounds,
  ({ hp, rounds }) => rounds.map((round, index) => createRoundRow(round, index, hp)),
);
