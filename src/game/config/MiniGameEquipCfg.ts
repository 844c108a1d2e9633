import { TConfig } from './TConfig';

/** The game doesn't use this table. */
export class MiniGameEquipCfgReader extends TConfig {
  constructor() {
    super('MiniGameEquip');
  }
}
