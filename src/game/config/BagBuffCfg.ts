import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class BagBuffCfgReader extends TConfig {
  constructor() {
    super('BagBuff');
  }
}
