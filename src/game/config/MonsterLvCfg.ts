import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class MonsterLvCfgReader extends TConfig {
  constructor() {
    super('MonsterLv');
  }
}
