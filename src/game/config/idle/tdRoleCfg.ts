import { TConfig } from '../TConfig';

export class tdRoleCfgReader extends TConfig {
  constructor() {
    super('tdRole');
  }
}
