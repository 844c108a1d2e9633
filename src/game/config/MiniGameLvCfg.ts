import { TConfig } from './TConfig';

/** A level of a small mode. */
export interface MiniGameLvRow {
  id: number;
  /** `Game.Mode` */
  type: number;
  /** `lv` of its waves. */
  lvid?: number;
  /** 1: offered by the entry pop-up. */
  tabId?: number;
  /** 1: shown there. */
  tagShow?: number;
  sortId?: number;
  name?: string;
  icon?: string;
  /** Main chapter that must be passed; absent: none. */
  unlockLv?: number;
  /** Videos that open it. */
  unlockAd?: number;
  /** The level's map, or the mode's own use of the column. */
  lvPrefab?: string;
  roleId?: number;
  randomL?: number;
  /** Shots that the player has. */
  bullet?: number;
  otherValue?: number[][];
  path?: string;
  skillAnim?: [skill: number, idle: string, attack: string];
  /** Accuracy of the opponent's n-th throw. */
  hitRate?: number[];
  /** How the opponent aims. */
  hitPowAng?: [power: number, angle: number][];
}

export class MiniGameLvCfgReader extends TConfig<MiniGameLvRow> {
  constructor() {
    super('MiniGameLv');
  }
}
