import { PoolMgrBase } from '#game/framework/Pool';
import type { BulletVo } from './BulletVo';
import './BulletVo';

class BulletDataPool extends PoolMgrBase<BulletVo> {
  override get SpawnerName(): string {
    return 'BulletVo';
  }

  override spawn(): BulletVo {
    return super.spawn()!;
  }
}

export const BulletVoPool = new BulletDataPool('BulletVoPool');
