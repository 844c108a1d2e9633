import type { WeightedIds } from './columns';
import { TConfig } from './TConfig';

/** The cards and offers of a mode: its first row that names the level, else its first row. */
export interface BagModeSkillPoolRow {
  id: number;
  /** `Game.Mode` */
  modeType: number;
  /** Levels that use this row. */
  lv?: number[];
  normalPool?: WeightedIds;
  adPool?: WeightedIds;
  norGem?: WeightedIds;
  adGem?: WeightedIds;
  norBuffPool: WeightedIds;
  adBuffPool: WeightedIds;
  greedGemPool?: WeightedIds;
  adGreedGemPool?: WeightedIds;
  /** [merge row, buffs …] each. */
  greedEquipBuff?: number[][];
}

export class BagModeSkillPoolCfgReader extends TConfig<BagModeSkillPoolRow> {
  constructor() {
    super('BagModeSkillPool');
  }
}
