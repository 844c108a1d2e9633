import type { AttributeEntry } from './columnTypes';
import { TConfig } from './TConfig';

/** The stats of a turret that are shown in the turret trial. */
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
