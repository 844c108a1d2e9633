import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { miniLevels } from '../facts/miniLevels';
import { levels, type Row } from './wave';

/** Who crosses the field: all are drawn facing right. */
const crowd = { monId: [131, 132], toughness: 1, speed: 60 };
const runners = { monId: [135], toughness: 0.6, speed: 110 };
const giants = { monId: [133, 134], toughness: 2, speed: 45 };

/** Rows of five, so many seconds apart. The next round begins when none of this one is left. */
type Round = [who: typeof crowd, rows: number, seconds: number];

interface Crossing {
  /** Hit points of one in the crowd. */
  hp: number;
  rounds: Round[];
}

const crossings: Crossing[] = [
  {
    hp: 76,
    rounds: [
      [crowd, 3, 3],
      [crowd, 6, 2],
      [giants, 4, 3],
    ],
  },
  {
    hp: 76,
    rounds: [
      [crowd, 3, 3],
      [runners, 6, 1.5],
      [crowd, 7, 2],
    ],
  },
  {
    hp: 59,
    rounds: [
      [crowd, 3, 3],
      [giants, 4, 3.5],
      [runners, 8, 1.5],
    ],
  },
  {
    hp: 68,
    rounds: [
      [crowd, 3, 4],
      [giants, 4, 3.5],
      [crowd, 8, 1.9],
    ],
  },
  {
    hp: 160,
    rounds: [
      [crowd, 2, 5],
      [runners, 8, 1.2],
      [giants, 14, 1.4],
    ],
  },
];

/** The game lets the seconds between two rows pass twice as fast. */
const PACE = 2;

const rowOf = ([{ monId, toughness, speed }, sumCount, seconds]: Round, place: number, hp: number): Row => ({
  round: place + 1,
  name: '僵尸',
  monId,
  sumCount,
  Count: 5,
  bronTime: PACE * seconds,
  bronSpeed: 0.1,
  hp: Math.round(hp * toughness),
  atk: 5,
  speed,
});

export const pickUpWaves: BagMonsterLvRow[] = levels(miniLevels.pickUp, crossings, ({ hp, rounds }) =>
  rounds.map((round, place) => rowOf(round, place, hp)),
);
