import { TConfig } from '../TConfig';

export class EquipFormulaCfgReader extends TConfig {
  constructor() {
    super('EquipFormula');
  }
}
