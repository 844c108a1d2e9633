import { component, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { BulletBase } from './BulletBase';

/** Speed at which the flight lasts a second. */
const PACE = 200;
/** Growth at the highest point. */
const NEARER = 0.6;

/** Lobbed over the heads of those before its target: it hits only as it comes down. */
@component('ThrowBullet')
export class ThrowBullet extends BulletBase {
  private readonly startPoint = new Vec2();
  private readonly controlPoint = new Vec2();
  private t = 0;

  override init(): void {
    super.init();
    const { startPoint, controlPoint, vo } = this;
    this.t = 0;
    startPoint.set(this.node.position);
    controlPoint.set(vo.targetPos).addSelf(startPoint);
    controlPoint.mulSelf(10 / Game.random(20, 30)).y += 2 * Game.random(90, 110);
  }

  protected override fly(dt: number): void {
    const { startPoint, controlPoint, node, vo } = this;
    if (vo.lifeTime < 0) return;
    if (this.t > 1) {
      this.expire();
      return;
    }
    this.collider?.setActive(this.isFalling);
    this.t += (dt * this.maxSpeed) / PACE;
    const next = startPoint.lerp(controlPoint, this.t);
    next.lerpSelf(controlPoint.lerp(vo.targetPos, this.t), this.t);
    vo.shootDir.set(next).subSelf(node.position).normalizeSelf();
    this.faceWay();
    node.position = next;
    // Larger at the top of its way, where it is nearer to the eye.
    for (const art of node.children) art.scale = 1 + NEARER * Math.sin(Math.PI * Math.min(this.t, 1));
  }

  override onCollisionEnter(other: FCollider, own: FCollider): boolean {
    return this.isFalling && super.onCollisionEnter(other, own);
  }

  private get isFalling(): boolean {
    return this.t > 0.5;
  }
}
