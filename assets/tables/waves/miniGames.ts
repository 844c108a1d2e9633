import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import type { DropEntry } from '#game/config/columnTypes';
import { KNIFE_SPEED, knifeDuels } from '../facts/knifeDuels';
import { miniGameLevelIds } from '../facts/miniGameLevels';
import { allOutAttackWaves } from './allOut';
import { dragonWarWaves } from './dragonWar';
import { bulletRainWaves } from './pickUp';
import { hordeDefenseWaves } from './tideDefend';
import { createLevelWaves } from './wave';

/**
 * Cards in normal duel chests. A duel has a single opponent and, in some levels, a chest that the player can shoot at.
 */
const NORMAL_CHEST_DROPS: DropEntry[] = [[Item.buffSelect, 1, 100, 1]];
/** Cards in golden duel chests. */
const GOLDEN_CHEST_DROPS: DropEntry[] = [[Item.buffSelect, 2, 100, 1]];

const knifeDuelWaves = knifeDuels.flatMap(({ lvid, name, opponentId, hp, atk }) =>
  createLevelWaves(lvid, [{ name, monId: [opponentId], hp, atk, speed: KNIFE_SPEED }]),
);

const bouncyShotsWaves = miniGameLevelIds.bouncyShots.flatMap((lv) =>
  createLevelWaves(lv, [
    { name: '对手', monId: [31002], hp: 30, atk: 25, speed: 600 },
    { name: '宝箱', monId: [31004], hp: 1, dropExpRatio: NORMAL_CHEST_DROPS },
    { name: '金宝箱', monId: [31004], hp: 1, dropExpRatio: GOLDEN_CHEST_DROPS },
  ]),
);

/** Opponents in One Shot, who are defeated by a single hit. */
const oneShotWaves = miniGameLevelIds.oneShot.flatMap((lv) =>
  createLevelWaves(lv, [{ name: '对手', monId: [31003], hp: 1, atk: 20, speed: 600 }]),
);

export const miniGameWaves = [
  ...knifeDuelWaves,
  ...bulletRainWaves,
  ...bouncyShotsWaves,
  ...hordeDefenseWaves,
  ...oneShotWaves,
  ...allOutAttackWaves,
  ...dragonWarWaves,
];
