import { component, Vec2 } from '#engine';
import { Game } from '#game/module/fight/Game';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { BulletBase } from './BulletBase';

/** At this speed, the flight takes one second. */
const SPEED_WHEN_FLIGHT_TAKES_ONE_SECOND = 200;
/** Amount by which the image's scale is increased at the highest point of the flight. */
const EXTRA_SCALE_AT_HIGHEST_POINT = 0.6;

/** A bullet that is lobbed over the enemies in front of its target. It only hits on its way down. */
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

  protected override updateMovement(dt: number): void {
    const { startPoint, controlPoint, node, vo } = this;
    if (vo.lifeTime < 0) return;
    if (this.t === 1) {
      this.expire();
      return;
    }
    this.collider?.setActive(this.isFalling);
    // Land exactly on the target, even in long frames.
    this.t = Math.min(this.t + (dt * this.maxSpeed) / SPEED_WHEN_FLIGHT_TAKES_ONE_SECOND, 1);
    const next = startPoint.lerp(controlPoint, this.t);
    next.lerpSelf(controlPoint.lerp(vo.targetPos, this.t), this.t);
    vo.shootDir.set(next).subSelf(node.position).normalizeSelf();
    this.faceFlightDirection();
    node.position = next;
    // Enlarge the image at the top of the flight, where the bullet is nearer to the viewer.
    for (const imageNode of node.children)
      imageNode.scale = 1 + EXTRA_SCALE_AT_HIGHEST_POINT * Math.sin(Math.PI * this.t);
  }

  override onCollisionEnter(other: FCollider, own: FCollider): boolean {
    return this.isFalling && super.onCollisionEnter(other, own);
  }

  private get isFalling(): boolean {
    return this.t > 0.5;
  }
}
