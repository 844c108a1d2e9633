import { TConfig } from './TConfig';

/** Nothing reads this table. */
export interface DmmRoleRow {
  id: number;
}

export class dmmRoleCfgReader extends TConfig<DmmRoleRow> {
  constructor() {
    super('dmmRole');
  }
}
