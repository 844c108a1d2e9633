import type { AttributeEntry, Goods } from './columnTypes';
import { TConfig } from './TConfig';

/**
 * One level of a piece of equipment, with its stats and the price of the next level. Equipment is upgraded in the
 * lobby.
 */
export interface EquipLvRow {
  id: number;
  equipId: number;
  lv: number;
  name: string;
  /** Damage of the equipment's skill at this level. */
  atk?: number;
  /** Skills of the equipment. The skills at level 1 also determine which cards the player is offered. */
  skill: number[];
  /** Buff that is unlocked at this level. */
  unlockBuff?: number;
  /** Number of fragments that are needed for the next level. */
  upgradeNeedle: number;
  /** Price of the next level. */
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
