import type { WinReward } from './columnTypes';
import { TConfig } from './TConfig';

/** A chapter, or a level of a challenge. Chapter n is the n-th row. */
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
  /** Three progress marks in percent. Reaching the last one completes the level. */
  wave: number[];
  /** Content of the box at each mark: item, count, item, count … */
  waveReward: number[][];
  gameWinReward: WinReward[];
  /** Levels that are unlocked by completing this one. */
  unlockLvid?: number[];
  /** Chapter that must be completed first. */
  preUnlockLvid?: number[];
  /** Number of rewarded ads that unlock the level. */
  unlockAd?: number;
  /** Backpack battle: the `lv` of its waves in `bagMonsterLv`. If there are several, one is chosen at random. */
  lvMould?: number[];
  /** Factors for the monsters' stats. If absent, all of them are 1. */
  diff?: [hp: number, atk: number, speed: number];
  /** Images of the fence and the two platforms. */
  sceneElement: string[];
}

export class BagModeLvCfgReader extends TConfig<BagModeLvRow> {
  constructor() {
    super('BagModeLv');
  }
}
