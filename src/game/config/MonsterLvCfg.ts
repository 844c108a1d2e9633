import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface MonsterLvRow {
  id: number;
}

export class MonsterLvCfgReader extends TConfig<MonsterLvRow> {
  constructor() {
    super('MonsterLv');
  }
}
