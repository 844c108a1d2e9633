import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class LvInsideCfgReader extends TConfig {
  constructor() {
    super('LvInside');
  }
}
