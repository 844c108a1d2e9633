import type { WeightedIds } from './columns';
import { TConfig } from './TConfig';

/** Ids to draw from by weight. */
export interface PoolListRow {
  id: number;
  Pool: WeightedIds;
  /** Its first element names a second pool. */
  otherValue?: number[];
  /** 1: only buffs of skills that the player owns. */
  isEquipId?: number;
  /** Cards shown; absent: as many as usual. */
  distilNum?: number;
  /** Picture behind the title of the view that offers them. */
  img?: string;
}

export class PoolListCfgReader extends TConfig<PoolListRow> {
  constructor() {
    super('PoolList');
  }
}
