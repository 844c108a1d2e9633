import { TConfig } from '../TConfig';

export class tdLevelExpCfgReader extends TConfig {
  constructor() {
    super('tdLevelExp');
  }
}
