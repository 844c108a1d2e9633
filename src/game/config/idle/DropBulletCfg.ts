import { TConfig } from '../TConfig';

export class DropBulletCfgReader extends TConfig {
  constructor() {
    super('DropBullet');
  }
}
