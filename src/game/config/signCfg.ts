import type { Goods } from './columnTypes';
import { TConfig } from './TConfig';

/** A day of the seven-day sign-in bonus. */
export interface SignRow {
  id: number;
  signReward: Goods[];
  /** Additional reward for which the player has to watch a rewarded ad. */
  signAdReward: Goods[];
}

export class signCfgReader extends TConfig<SignRow> {
  constructor() {
    super('sign');
  }
}
