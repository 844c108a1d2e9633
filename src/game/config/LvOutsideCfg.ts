import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class LvOutsideCfgReader extends TConfig {
  constructor() {
    super('LvOutside');
  }
}
