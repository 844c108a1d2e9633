import { TConfig } from '../TConfig';

export class SliverCoinRefreshCfgReader extends TConfig {
  constructor() {
    super('SliverCoinRefresh');
  }
}
