import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class LvInsideCfgReader extends TConfig {
  constructor() {
    super('LvInside');
  }
}
