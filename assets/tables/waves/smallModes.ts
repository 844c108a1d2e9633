import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { Drop } from '#game/config/columns';
import { KNIFE_SPEED, knifeDuels } from '../facts/knifeDuels';
import { miniLevels } from '../facts/miniLevels';
import { allOutWaves } from './allOut';
import { dragonWarRoads } from './dragonWar';
import { pickUpWaves } from './pickUp';
import { tideWaves } from './tideDefend';
import { level } from './wave';

/** Duels: one opponent that grows with the level, in some of them boxes to shoot. */
const NORMAL_CARDS: Drop[] = [[Item.buffSelect, 1, 100, 1]];
const HIGH_CARDS: Drop[] = [[Item.buffSelect, 2, 100, 1]];

const knife = knifeDuels.flatMap(({ lvid, name, opponent, hp, atk }) =>
  level(lvid, [{ name, monId: [opponent], hp, atk, speed: KNIFE_SPEED }]),
);

const rebound = miniLevels.rebound.flatMap((lv) =>
  level(lv, [
    { name: '对手', monId: [31002], hp: 30, atk: 25, speed: 600 },
    { name: '宝箱', monId: [31004], hp: 1, dropExpRatio: NORMAL_CARDS },
    { name: '金宝箱', monId: [31004], hp: 1, dropExpRatio: HIGH_CARDS },
  ]),
);

/** Any hit is their last. */
const guards = miniLevels.guards.flatMap((lv) =>
  level(lv, [{ name: '对手', monId: [31003], hp: 1, atk: 20, speed: 600 }]),
);

export const smallModeWaves = [
  ...knife,
  ...pickUpWaves,
  ...rebound,
  ...tideWaves,
  ...guards,
  ...allOutWaves,
  ...dragonWarRoads,
];
