import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class dmmRoleCfgReader extends TConfig {
  constructor() {
    super('dmmRole');
  }
}
