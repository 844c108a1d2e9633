import { TConfig } from '../TConfig';

export class dropMonsterLvCfgReader extends TConfig {
  constructor() {
    super('dropMonsterLv');
  }
}
