import { TConfig } from '../TConfig';

export class tdCrystalShopCfgReader extends TConfig {
  constructor() {
    super('tdCrystalShop');
  }
}
