import { TConfig } from './TConfig';

export { DropConfigDefine } from './DropConfigDefine';

/** A type of pickup in a fight. The game only uses the ids, not the contents of the rows. */
export interface DropConfigRow {
  id: number;
  define: string;
}

export class DropConfigCfgReader extends TConfig<DropConfigRow> {
  constructor() {
    super('DropConfig');
  }
}
