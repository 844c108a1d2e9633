import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface MiniGameEquipRow {
  id: number;
}

export class MiniGameEquipCfgReader extends TConfig<MiniGameEquipRow> {
  constructor() {
    super('MiniGameEquip');
  }
}
