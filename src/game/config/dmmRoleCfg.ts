import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class dmmRoleCfgReader extends TConfig {
  constructor() {
    super('dmmRole');
  }
}
