import type { AttributeLine } from './columns';
import { TConfig } from './TConfig';

/** A turret as the turret trial shows it. */
export interface TowerLvRow {
  id: number;
  towerId: number;
  lv: number;
  name: string;
  /** In silver. */
  upgradeCost: number;
  baseAtr: AttributeLine[];
}

export class TowerLvCfgReader extends TConfig<TowerLvRow> {
  constructor() {
    super('TowerLv');
  }
}
