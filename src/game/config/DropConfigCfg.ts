import { TConfig } from './TConfig';

export { DropConfigDefine } from './DropConfigDefine';

/** Types of items that can be picked up in a fight. The game only uses the ids, not the content of the rows. */
export interface DropConfigRow {
  id: number;
  define: string;
}

export class DropConfigCfgReader extends TConfig<DropConfigRow> {
  constructor() {
    super('DropConfig');
  }
}
