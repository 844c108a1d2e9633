import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class LvOutsideCfgReader extends TConfig {
  constructor() {
    super('LvOutside');
  }
}
