import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { DropEntry } from '#game/config/columnTypes';
import { KNIFE_SPEED, knifeDuels } from '../facts/knifeDuels';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { allOutWaves } from './allOut';
import { dragonWarWaves } from './dragonWar';
import { pickUpWaves } from './pickUp';
import { tideWaves } from './tideDefend';
import { createLevelWaves } from './wave';

/**
 * Cards in the normal chests of duels. Duels have a single opponent, and in some levels also a chest that the player
 * can shoot at.
 */
const NORMAL_CHEST_DROPS: DropEntry[] = [[Item.buffSelect, 1, 100, 1]];
/** Cards in the golden chests of duels. */
const GOLDEN_CHEST_DROPS: DropEntry[] = [[Item.buffSelect, 2, 100, 1]];

const knifeWaves = knifeDuels.flatMap(({ lvid, name, opponentId, hp, atk }) =>
  createLevelWaves(lvid, [{ name, monId: [opponentId], hp, atk, speed: KNIFE_SPEED }]),
);

const reboundWaves = miniGameLevelIds.rebound.flatMap((lv) =>
  createLevelWaves(lv, [
    { name: '对手', monId: [31002], hp: 30, atk: 25, speed: 600 },
    { name: '宝箱', monId: [31004], hp: 1, dropExpRatio: NORMAL_CHEST_DROPS },
    { name: '金宝箱', monId: [31004], hp: 1, dropExpRatio: GOLDEN_CHEST_DROPS },
  ]),
);

/** Opponents of One Shot, which are defeated by a single hit. */
const guardWaves = miniGameLevelIds.guards.flatMap((lv) =>
  createLevelWaves(lv, [{ name: '对手', monId: [31003], hp: 1, atk: 20, speed: 600 }]),
);

export const miniGameWaves = [
  ...knifeWaves,
  ...pickUpWaves,
  ...reboundWaves,
  ...tideWaves,
  ...guardWaves,
  ...allOutWaves,
  ...dragonWarWaves,
];
