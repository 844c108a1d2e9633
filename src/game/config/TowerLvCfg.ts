import type { AttributeEntry } from './columnTypes';
import { TConfig } from './TConfig';

/** The price and the stats of a turret that the player can buy in the backpack battle. */
export interface TowerLvRow {
  id: number;
  towerId: number;
  lv: number;
  name: string;
  /** Price in silver. */
  upgradeCost: number;
  baseAtr: AttributeEntry[];
}

export class TowerLvCfgReader extends TConfig<TowerLvRow> {
  constructor() {
    super('TowerLv');
  }
}
