import type { Goods } from './columnTypes';
import { TConfig } from './TConfig';

/** A reward on the progress bar for task points. */
export interface ProcessRewardsRow {
  proId: number;
  needNum: number;
  /** Period of the tasks. 1: daily, 2: weekly. */
  beyongd: number;
  proRewards: Goods[];
}

export class ProcessRewardsCfgReader extends TConfig<ProcessRewardsRow> {
  constructor() {
    super('ProcessRewards');
  }
}
