import type { WinReward } from './columnTypes';
import { TConfig } from './TConfig';

/** A chapter, or a level of a challenge. Chapter n is in the n-th row. */
export interface BagModeLvRow {
  lvid: number;
  name: string;
  /** 1: normal, 2: elite, 3: hell, above 5: challenge. */
  type: number;
  /** Id of a row in `dragonPath`. */
  pathId: number;
  lvicon?: string;
  sceneMap: string;
  /** Colour that tints the ground. If absent, the ground keeps its original colours. */
  light?: string;
  /** Three progress marks in percent, each with a reward box. Reaching the last mark completes the level. */
  wave: number[];
  /** Contents of the box at each progress mark: goods id, count, goods id, count … */
  waveReward: number[][];
  gameWinReward: WinReward[];
  /** Levels that are unlocked by completing this one. */
  unlockLvid?: number[];
  /** Chapter that unlocks this level when it is completed. */
  preUnlockLvid?: number[];
  /** Number of rewarded ads that the player can watch to unlock the level. */
  unlockAd?: number;
  /**
   * Backpack battle: levels in `bagMonsterLv` whose waves can appear here. One of them is chosen at random. If absent,
   * the level has its own waves.
   */
  lvMould?: number[];
  /** Factors for the monsters' stats. If absent, all of them are 1. */
  diff?: [hp: number, atk: number, speed: number];
  /** Paths of the fence image and the two platform images. */
  sceneElement: string[];
}

export class BagModeLvCfgReader extends TConfig<BagModeLvRow> {
  constructor() {
    super('BagModeLv');
  }
}
