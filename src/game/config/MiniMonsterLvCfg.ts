import type { BagMonsterLvRow } from './bagMonsterLvCfg';
import { TConfig } from './TConfig';

export class MiniMonsterLvCfgReader extends TConfig<BagMonsterLvRow> {
  constructor() {
    super('MiniMonsterLv');
  }
}
