import { TConfig } from './TConfig';

/** A level of a small mode, that is, of one of the mini-games beside the chapters and the backpack battle. */
export interface MiniGameLvRow {
  id: number;
  /** A value of `Game.Mode`. */
  type: number;
  /** The `lv` of its waves in `bagMonsterLv`. */
  lvid?: number;
  /** If 1, `MiniGameView`, a pop-up that offers further games, can list the level. */
  tabId?: number;
  /** If 1, `MiniGameView` always lists the level. Otherwise, it is only listed if the pop-up lists all levels. */
  tagShow?: number;
  sortId?: number;
  name?: string;
  icon?: string;
  /** Main chapter that must be completed first. If absent: none. */
  unlockLv?: number;
  /** Number of rewarded ads that unlock the level. */
  unlockAd?: number;
  /** The level's map. Some modes use this column for something else. */
  lvPrefab?: string;
  roleId?: number;
  randomL?: number;
  /** Number of bullets that the player has. */
  bullet?: number;
  otherValue?: number[][];
  path?: string;
  skillAnim?: [skill: number, idle: string, attack: string];
  /** The opponent's accuracy for each throw. */
  hitRate?: number[];
  /** Power and angle with which the opponent aims. */
  hitPowAng?: [power: number, angle: number][];
}

export class MiniGameLvCfgReader extends TConfig<MiniGameLvRow> {
  constructor() {
    super('MiniGameLv');
  }
}
