import type { WeightedIds } from './columns';
import { TConfig } from './TConfig';

/** The cards and offers of a mode: its first row that names the level, else its first row. */
export interface BagModeSkillPoolRow {
  id: number;
  /** `Game.Mode` */
  modeType: number;
  /** Levels that use this row. */
  lv?: number[];
  /** Backpack: things offered, as `EquipMergeLv` rows. Chapters: the cards of the first weapon. */
  normalPool?: WeightedIds;
  /** Backpack: things offered for a video. Chapters: the cards of a pumpkin. */
  adPool?: WeightedIds;
  /** Backpack: gems offered beside the things, and those for a video. */
  norGem?: WeightedIds;
  adGem?: WeightedIds;
  /** All modes: cards offered, and the better ones, which the backpack gives for a video. */
  norBuffPool: WeightedIds;
  adBuffPool: WeightedIds;
  /** Backpack: the weights of the wheel's buffs. Chapters: the cards of a dragon ball. */
  greedGemPool?: WeightedIds;
  /** Backpack: the same buffs with their weights in draws for a video. */
  adGreedGemPool?: WeightedIds;
  /** Backpack: what the wheel offers for a piece of equipment: [merge row, six buffs] each. */
  greedEquipBuff?: number[][];
}

export class BagModeSkillPoolCfgReader extends TConfig<BagModeSkillPoolRow> {
  constructor() {
    super('BagModeSkillPool');
  }
}
