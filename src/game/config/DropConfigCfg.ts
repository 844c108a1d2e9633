import { TConfig } from './TConfig';

export { DropConfigDefine } from './DropConfigDefine';

/** Pick-up kinds of a fight: the ids count, nothing reads the rows. */
export interface DropConfigRow {
  id: number;
  define: string;
}

export class DropConfigCfgReader extends TConfig<DropConfigRow> {
  constructor() {
    super('DropConfig');
  }
}
