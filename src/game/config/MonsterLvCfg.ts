import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class MonsterLvCfgReader extends TConfig {
  constructor() {
    super('MonsterLv');
  }
}
