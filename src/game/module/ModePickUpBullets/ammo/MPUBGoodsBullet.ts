import { component } from '#engine';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { DroppedBullet } from './DroppedBullet';

const COPIED_BULLET_OFFSET_X = 10;

/** A bullet that falls down to the hero. He fires it when he has caught it. */
@component('MPUBGoodsBullet')
export class MPUBGoodsBullet extends DroppedBullet {
  onCollisionEnter(other: FCollider): void {
    if (!this.applyGateEffect(other)) this.applySpringEffect(other);
  }

  protected override createCopy(gateId: string): Promise<DroppedBullet> {
    return this.game!.createGoodsBullets(this.getPositionToTheRight(COPIED_BULLET_OFFSET_X), gateId);
  }
}
