import { TConfig } from './TConfig';

/** Nothing reads this table. */
export class MiniGameEquipCfgReader extends TConfig {
  constructor() {
    super('MiniGameEquip');
  }
}
