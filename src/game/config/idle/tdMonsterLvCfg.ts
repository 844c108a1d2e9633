import { TConfig } from '../TConfig';

export class tdMonsterLvCfgReader extends TConfig {
  constructor() {
    super('tdMonsterLv');
  }
}
