import { TConfig } from '../TConfig';

export class BulletCfgReader extends TConfig {
  constructor() {
    super('Bullet');
  }
}
