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
  distilNum?: number;
  img?: string;
}

export class PoolListCfgReader extends TConfig<PoolListRow> {
  constructor() {
    super('PoolList');
  }
}
