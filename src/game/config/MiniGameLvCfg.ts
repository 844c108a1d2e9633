import { TConfig } from './TConfig';

/** A level of a mini-game. */
export interface MiniGameLvRow {
  id: number;
  /** A value of `Game.Mode`. */
  type: number;
  /** Value of the column `lv` that selects the monsters of this level in their table. */
  lvid?: number;
  /** If 1, the level can be listed in `MiniGameView`, a pop-up that offers more games. */
  tabId?: number;
  /** If 1, `MiniGameView` always lists the level. Otherwise, it only does so when it lists all levels. */
  tagShow?: number;
  sortId?: number;
  name?: string;
  icon?: string;
  /** Main chapter that must be completed first (default: none). */
  unlockLv?: number;
  /** Number of rewarded ads that the player can watch to unlock the level. */
  unlockAd?: number;
  /** Prefab of the level's map. Some modes use this column for something else. */
  lvPrefab?: string;
  roleId?: number;
  randomL?: number;
  /** Number of bullets that the player has. */
  bullet?: number;
  otherValue?: number[][];
  path?: string;
  skillAnim?: [skill: number, idle: string, attack: string];
  /** Accuracy of the opponent for each throw. */
  hitRate?: number[];
  /** Power and angle with which the opponent aims. */
  hitPowAng?: [power: number, angle: number][];
}

export class MiniGameLvCfgReader extends TConfig<MiniGameLvRow> {
  constructor() {
    super('MiniGameLv');
  }
}
