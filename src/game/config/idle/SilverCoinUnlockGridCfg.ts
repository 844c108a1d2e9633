import { TConfig } from '../TConfig';

export class SilverCoinUnlockGridCfgReader extends TConfig {
  constructor() {
    super('SilverCoinUnlockGrid');
  }
}
