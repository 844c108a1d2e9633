import { component, Size } from '#engine';
import { FBoxCollider } from '#game/util/collider-system/FBoxCollider';
import { BulletBase } from './BulletBase';

const size = new Size();

/** Flies straight on. */
@component('Bullet')
export class Bullet extends BulletBase {
  override initCollider(): void {
    super.initCollider();
    this.reachBack(0);
  }

  protected override fly(dt: number): void {
    this.advance(dt);
    this.faceWay();
    this.reachBack(this.maxSpeed * dt);
  }

  /** Its box covers the way of the last frame: a quick shot would leap over small targets. */
  private reachBack(way: number): void {
    const { collider, vo, isRotate, isBanRotate } = this;
    if (!(collider instanceof FBoxCollider) || isRotate || isBanRotate) return;
    const { width, height } = collider.designSize;
    const more = way / vo.scale;
    collider.size = size.setVal(vo.size || width, (vo.size || height) + more);
    collider.offset.y = -more / 2;
  }
}
