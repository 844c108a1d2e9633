import type { BuffRow } from './BuffCfg';
import { TConfig } from './TConfig';

export class MiniGameBuffCfgReader extends TConfig<BuffRow> {
  constructor() {
    super('MiniGameBuff');
  }
}
