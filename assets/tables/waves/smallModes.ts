import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Drop } from '#game/config/columns';
import { KNIFE_SPEED, knifeDuels } from '../facts/knifeDuels';
import { miniLevels } from '../facts/miniLevels';
import { allOutWaves } from './allOut';
import { dragonWarRoads } from './dragonWar';
import { tideWaves } from './tideDefend';
import { type Wave, wave } from './wave';

/** A level's rows, numbered in their order. */
const level = (lv: number, rows: Omit<Wave, 'id' | 'lv'>[]): BagMonsterLvRow[] =>
  rows.map((row, i) => wave({ id: 1000 * lv + 10 + i, lv, ...row }));

/** Duels: one opponent that grows with the level, in some of them boxes to shoot. */
const NORMAL_CARDS: Drop[] = [[Item.buffSelect, 1, 100, 1]];
const HIGH_CARDS: Drop[] = [[Item.buffSelect, 2, 100, 1]];

const knife = knifeDuels.flatMap(({ lvid, name, opponent, hp, atk }) =>
  level(lvid, [{ name, monId: [opponent], hp, atk, speed: KNIFE_SPEED }]),
);

const rebound = miniLevels.rebound.flatMap((lv) =>
  level(lv, [
    { name: '对手', monId: [31002], hp: 60, atk: 25, speed: 600 },
    { name: '宝箱', monId: [31004], hp: 1, dropExpRatio: NORMAL_CARDS },
    { name: '金宝箱', monId: [31004], hp: 1, dropExpRatio: HIGH_CARDS },
  ]),
);

/** Any hit is their last. */
const guards = miniLevels.guards.flatMap((lv) =>
  level(lv, [{ name: '对手', monId: [31003], hp: 1, atk: 20, speed: 600 }]),
);

/**
 * Rows of five who cross the field from the right, in three rounds: [rows, hit points of each, seconds from row to row].
 * The game lets the seconds pass twice as fast.
 */
type Round = [rows: number, hp: number, seconds: number];
const crossings: Round[][] = [
  [
    [4, 24, 3],
    [6, 36, 2.5],
    [8, 36, 2],
  ],
  [
    [4, 50, 3],
    [6, 72, 2.5],
    [8, 93, 2],
  ],
  [
    [4, 58, 3],
    [6, 75, 2.5],
    [8, 92, 2],
  ],
  [
    [4, 36, 3],
    [6, 60, 2.5],
    [8, 84, 2],
  ],
  [
    [4, 55, 3],
    [6, 84, 2.5],
    [8, 98, 2],
  ],
];
/** They are drawn facing right, and every round brings tougher ones. */
const crossers = [
  [131, 132],
  [133, 134],
  [135, 136],
];

const pickUp = miniLevels.pickUp.flatMap((lv, i) =>
  level(
    lv,
    crossings[i].map(([sumCount, hp, seconds], round) => ({
      name: '僵尸',
      round: round + 1,
      monId: crossers[round],
      sumCount,
      Count: 5,
      bronTime: 2 * seconds,
      bronSpeed: 0.1,
      hp,
      atk: 5,
      speed: 60,
    })),
  ),
);

export const smallModeWaves = [
  ...knife,
  ...pickUp,
  ...rebound,
  ...tideWaves,
  ...guards,
  ...allOutWaves,
  ...dragonWarRoads,
];
