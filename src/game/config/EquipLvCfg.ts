import type { AttributeEntry, Goods } from './columnTypes';
import { TConfig } from './TConfig';

/** A piece of equipment at one of the levels that it can reach in the lobby. */
export interface EquipLvRow {
  id: number;
  equipId: number;
  lv: number;
  name: string;
  /** Damage of its skill at this level. */
  atk?: number;
  /** The skills of the equipment. The list of the first level determines which cards the player is offered. */
  skill: number[];
  /** Buff that is unlocked at this level. */
  unlockBuff?: number;
  /** Number of fragments, and the price, for the next level. */
  upgradeNeedle: number;
  upgradeCost: Goods;
  baseAtr: AttributeEntry[];
  hp?: number;
  armor?: number;
  heal?: number;
  armorRate?: number;
  healRate?: number;
  atkArea?: number;
  crit?: number;
  /** Silver earned per wave. */
  sliverCoin?: number;
  buff?: number[];
}

export class EquipLvCfgReader extends TConfig<EquipLvRow> {
  constructor() {
    super('EquipLv');
  }
}
