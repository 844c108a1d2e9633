import { TConfig } from './TConfig';

/** A mini-game level. */
export interface MiniGameLvRow {
  id: number;
  /** A value of `Game.Mode`. */
  type: number;
  /** Number of the level in the monster table (column `lv`). All rows with this number belong to the level. */
  lvid?: number;
  /** If 1, the level can be listed in `MiniGameView`, a pop-up that offers more games. */
  tabId?: number;
  /** If 1, the level is always listed in `MiniGameView`. Otherwise, it is only listed if that view shows all levels. */
  tagShow?: number;
  sortId?: number;
  name?: string;
  icon?: string;
  /** Main chapter that must be completed first (default: none). */
  unlockLv?: number;
  /** Number of rewarded ads that the player can watch to unlock the level. */
  unlockAd?: number;
  /**
   * Prefab of the level's map. In the mode `DRAGONWAR`, this column contains the paths of two ground images instead.
   */
  lvPrefab?: string;
  roleId?: number;
  randomL?: number;
  /** Number of bullets that the player has. */
  bullet?: number;
  otherValue?: number[][];
  path?: string;
  skillAnim?: [skill: number, idle: string, attack: string];
  /** Accuracy of each of the opponent's throws, from 0 to 1. */
  hitRate?: number[];
  /** Power and angle with which the opponent hits the player. Only the first entry is used. */
  hitPowAng?: [power: number, angle: number][];
}

export class MiniGameLvCfgReader extends TConfig<MiniGameLvRow> {
  constructor() {
    super('MiniGameLv');
  }
}
