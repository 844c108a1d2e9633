import type { Goods } from './columns';
import { TConfig } from './TConfig';

/** A reward on the bar of task points. */
export interface ProcessRewardsRow {
  proId: number;
  needNum: number;
  /** 1 a day, 2 a week. */
  beyongd: number;
  proRewards: Goods[];
}

export class ProcessRewardsCfgReader extends TConfig<ProcessRewardsRow> {
  constructor() {
    super('ProcessRewards');
  }
}
