import { TConfig } from '../TConfig';

export class WeaponCfgReader extends TConfig {
  constructor() {
    super('Weapon');
  }
}
