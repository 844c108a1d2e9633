import type { WeightedIds } from './columnTypes';
import { TConfig } from './TConfig';

/** The cards and items that a mode offers. `findForLevel` finds the row of a level. */
export interface BagModeSkillPoolRow {
  id: number;
  /** A value of `Game.Mode`. */
  modeType: number;
  /** Levels that use this row. */
  lv?: number[];
  /** Backpack battle: ids of the offered items in `EquipMergeLv`. Chapters: cards for the first weapon. */
  normalPool?: WeightedIds;
  /** Backpack battle: items that are offered for a rewarded ad. Chapters: the card pool `Pumpkin` (see `poolType`). */
  adPool?: WeightedIds;
  /** Backpack battle: gems that are offered in addition to the items. */
  norGem?: WeightedIds;
  /** Backpack battle: gems that are offered for a rewarded ad. */
  adGem?: WeightedIds;
  /** The offered cards with their weights, in all modes. */
  norBuffPool: WeightedIds;
  /** Better cards. In the backpack battle, they require a rewarded ad. */
  adBuffPool: WeightedIds;
  /** Backpack battle: buffs on the lucky wheel with their weights. Chapters: cards that a dragon ball offers. */
  greedGemPool?: WeightedIds;
  /** Backpack battle: buffs on the lucky wheel and their weights, for spins that require a rewarded ad. */
  adGreedGemPool?: WeightedIds;
  /**
   * Backpack battle: buffs that the lucky wheel offers for each item. Each list contains the id of an item in
   * `EquipMergeLv`, followed by the ids of six buffs.
   */
  greedEquipBuff?: number[][];
}

export class BagModeSkillPoolCfgReader extends TConfig<BagModeSkillPoolRow> {
  constructor() {
    super('BagModeSkillPool');
  }

  /** Returns the first row of the mode that lists the level in `lv`. If there is none, returns the mode's first row. */
  findForLevel(modeType: number, level = 0): Readonly<BagModeSkillPoolRow> | undefined {
    const rows = this.filter({ modeType });
    return rows.find(({ lv }) => lv?.includes(level)) ?? rows[0];
  }
}
