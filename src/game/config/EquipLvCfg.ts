import type { AttributeLine, Goods } from './columns';
import { TConfig } from './TConfig';

/** A piece of equipment at one level, as raised in the lobby. */
export interface EquipLvRow {
  id: number;
  equipId: number;
  lv: number;
  name: string;
  /** Damage of its skill at this level. */
  atk?: number;
  /** The first level's list decides which cards a player is offered. */
  skill: number[];
  /** Buff that this level unlocks. */
  unlockBuff?: number;
  /** Fragments and price for the next level. */
  upgradeNeedle: number;
  upgradeCost: Goods;
  baseAtr: AttributeLine[];
  hp?: number;
  armor?: number;
  heal?: number;
  armorRate?: number;
  healRate?: number;
  atkArea?: number;
  crit?: number;
  /** Silver per wave. */
  sliverCoin?: number;
  buff?: number[];
}

export class EquipLvCfgReader extends TConfig<EquipLvRow> {
  constructor() {
    super('EquipLv');
  }
}
