import { TConfig } from '../TConfig';

export class MonsterLvBuildModeCfgReader extends TConfig {
  constructor() {
    super('MonsterLvBuildMode');
  }
}
