import type { WinReward } from './columns';
import { TConfig } from './TConfig';

/** A chapter of the main fight, or a level of a challenge. Chapter n is the n-th row. */
export interface BagModeLvRow {
  lvid: number;
  name: string;
  /** 1 normal, 2 elite, 3 hell; above 5 a challenge. */
  type: number;
  /** `dragonPath` row. */
  pathId: number;
  lvicon?: string;
  sceneMap: string;
  /** Colour in which its ground is seen; absent: as it was drawn. */
  light?: string;
  /** Three marks of progress in percent; the last one passes the level. */
  wave: number[];
  /** What each mark's box holds: item, count, item, count … */
  waveReward: number[][];
  gameWinReward: WinReward[];
  /** Opened by passing this one. */
  unlockLvid?: number[];
  /** Chapter that must be passed first. */
  preUnlockLvid?: number[];
  /** Videos that open it. */
  unlockAd?: number;
  /** Backpack battle: wave levels, one of them drawn. */
  lvMould?: number[];
  /** Factors on the monsters' figures; absent: 1 each. */
  diff?: [hp: number, atk: number, speed: number];
  /** Fence and two platforms. */
  sceneElement: string[];
}

export class BagModeLvCfgReader extends TConfig<BagModeLvRow> {
  constructor() {
    super('BagModeLv');
  }
}
