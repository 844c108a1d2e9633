import type { AttributeEntry } from './columnTypes';
import { TConfig } from './TConfig';

/** A lobby hero at one level. */
export interface RoleLvRow {
  id: number;
  roleId: number;
  lv: number;
  /** Item whose rarity the shop shows on this hero's fragments. */
  type: number;
  name: string;
  /** Bonuses that the level gives to the hero of the backpack battle, as fractions. */
  hprate: number;
  atkRate: number;
  armorRate: number;
  healrate: number;
  /** Coins and hero fragments needed for the next level. */
  upgradeCost: number;
  upgradeNeedle: number;
  /** Talents of the hero at this level. */
  buff: number[];
  baseAtr: AttributeEntry[];
}

export class RoleLvCfgReader extends TConfig<RoleLvRow> {
  constructor() {
    super('RoleLv');
  }
}
