import type { AttributeEntry } from './columnTypes';
import { TConfig } from './TConfig';

export const MAX_HERO_LEVEL = 20;

/** One level of a hero, with his stats and the price of the next level. Heroes are upgraded in the lobby. */
export interface RoleLvRow {
  id: number;
  roleId: number;
  lv: number;
  /** The game doesn't use this column. */
  type: number;
  name: string;
  /** Health bonus in the backpack battle, as a fraction. */
  hprate: number;
  /** Attack bonus in the backpack battle, as a fraction. */
  atkRate: number;
  /** Armour bonus in the backpack battle, as a fraction. */
  armorRate: number;
  /** Healing bonus in the backpack battle, as a fraction. */
  healrate: number;
  /** Coins that are needed for the next level. */
  upgradeCost: number;
  /** Hero fragments that are needed for the next level. */
  upgradeNeedle: number;
  /** Ids of the hero's talents at this level. */
  buff: number[];
  baseAtr: AttributeEntry[];
}

export class RoleLvCfgReader extends TConfig<RoleLvRow> {
  constructor() {
    super('RoleLv');
  }
}
