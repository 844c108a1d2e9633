import type { AttributeLine } from './columns';
import { TConfig } from './TConfig';

/** A lobby hero at one level. */
export interface RoleLvRow {
  id: number;
  roleId: number;
  lv: number;
  /** Item whose rarity the shop shows on this hero's fragments. */
  type: number;
  name: string;
  /** Shares that the level adds to the backpack home. */
  hprate: number;
  atkRate: number;
  armorRate: number;
  healrate: number;
  /** Coins and hero fragments for the next level. */
  upgradeCost: number;
  upgradeNeedle: number;
  /** Talents at this level. */
  buff: number[];
  baseAtr: AttributeLine[];
}

export class RoleLvCfgReader extends TConfig<RoleLvRow> {
  constructor() {
    super('RoleLv');
  }
}
