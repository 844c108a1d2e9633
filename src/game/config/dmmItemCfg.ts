import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class dmmItemCfgReader extends TConfig {
  constructor() {
    super('dmmItem');
  }
}
