import { component, Size } from '#engine';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { BulletBase } from './BulletBase';

const tempColliderSize = new Size();

/** A bullet that flies straight ahead. */
@component('Bullet')
export class Bullet extends BulletBase {
  override initCollider(): void {
    super.initCollider();
    this.extendCollider(0);
  }

  protected override updateMovement(dt: number): void {
    this.moveForward(dt);
    this.faceFlightDirection();
    this.extendCollider(this.maxSpeed * dt);
  }

  /**
   * Extends the collider backwards over the distance flown in the last frame. Otherwise a fast bullet could fly through
   * small targets without hitting them.
   */
  private extendCollider(distance: number): void {
    const { collider, vo, isRotate, isBanRotate } = this;
    if (!(collider instanceof FBoxCollider) || isRotate || isBanRotate) return;
    const { width, height } = collider.designSize;
    const extraLength = distance / vo.scale;
    collider.size = tempColliderSize.setVal(vo.size || width, (vo.size || height) + extraLength);
    collider.offset.y = -extraLength / 2;
  }
}
