import { component, field, Skeleton } from '#engine';
import { NodePool } from '#game/module/pool/NodePool';
import { BaseEntity } from '../BaseEntity';

/** An explosion that returns to its pool after a second. No prefab uses it. */
@component('BombEffect')
export class BombEffect extends BaseEntity {
  @field(Skeleton) spNode: Skeleton | null = null;

  override onEnable(): void {
    this.init();
    this.spNode?.setAnimation(0, 'idle', false);
    this.delayByGame(() => NodePool.despawn(this.node.nodeItem), 1);
  }
}
