import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class BagBuffCfgReader extends TConfig {
  constructor() {
    super('BagBuff');
  }
}
