import type { AttributeEntry } from './columnTypes';
import { TConfig } from './TConfig';

/** Stats of a turret, as displayed in the turret trial. */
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
