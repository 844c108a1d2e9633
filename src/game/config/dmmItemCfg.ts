import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class dmmItemCfgReader extends TConfig {
  constructor() {
    super('dmmItem');
  }
}
