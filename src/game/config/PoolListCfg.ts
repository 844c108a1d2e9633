import type { WeightedIds } from './columnTypes';
import { TConfig } from './TConfig';

/** A pool of ids from which some are chosen at random by weight. */
export interface PoolListRow {
  id: number;
  Pool: WeightedIds;
  /**
   * The first element is the id of another pool. If the player declines the cards, the hero gets a curse from that
   * pool.
   */
  otherValue?: number[];
  /** If 1, the pool only offers buffs for skills that the hero has. */
  isEquipId?: number;
  /** Number of cards that are offered (default: 3). */
  distilNum?: number;
  /** Image behind the title of the view that offers the cards. */
  img?: string;
}

export class PoolListCfgReader extends TConfig<PoolListRow> {
  constructor() {
    super('PoolList');
  }
}
