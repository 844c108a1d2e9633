import type { WeightedIds } from './columnTypes';
import { TConfig } from './TConfig';

/**
 * The cards and offers of a mode. A level uses the first row of its mode that lists it in `lv`, or the mode's first row
 * if there is none.
 */
export interface BagModeSkillPoolRow {
  id: number;
  /** A value of `Game.Mode`. */
  modeType: number;
  /** Levels that use this row. */
  lv?: number[];
  /** Backpack: the offered items, as ids of `EquipMergeLv` rows. Chapters: the cards for the first weapon. */
  normalPool?: WeightedIds;
  /** Backpack: the items offered for a rewarded ad. Chapters: the cards that a pumpkin offers. */
  adPool?: WeightedIds;
  /** Backpack: the gems offered in addition to the items, and those offered for a rewarded ad. */
  norGem?: WeightedIds;
  adGem?: WeightedIds;
  /** All modes: the offered cards, and the better ones, which require a rewarded ad in the backpack battle. */
  norBuffPool: WeightedIds;
  adBuffPool: WeightedIds;
  /** Backpack: the buffs on the lucky wheel with their weights. Chapters: the cards that a dragon ball offers. */
  greedGemPool?: WeightedIds;
  /** Backpack: the buffs on the lucky wheel with their weights, if the player watches a rewarded ad for the spin. */
  adGreedGemPool?: WeightedIds;
  /**
   * Backpack: the buffs that the lucky wheel offers for each piece of equipment: [id of the `EquipMergeLv` row, six
   * buffs].
   */
  greedEquipBuff?: number[][];
}

export class BagModeSkillPoolCfgReader extends TConfig<BagModeSkillPoolRow> {
  constructor() {
    super('BagModeSkillPool');
  }
}
