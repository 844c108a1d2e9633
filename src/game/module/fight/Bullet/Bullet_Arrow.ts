import { component, Vec2 } from '#engine';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { GameUtil } from '#game/util/GameUtil';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';

const STRENGTH = 40;
const FULL_POWER = 200;
/** Fall of the velocity in a second, and the little that a frame's own fall adds to the way. */
const GRAVITY = 980 / 60;
const LIFT = 4.9 / 60;
const STUCK_SECONDS = 1;

/** Falls as it flies, and stays in the ground for a moment. */
@component('Bullet_Arrow')
export class Bullet_Arrow extends BulletBase {
  private readonly ve = new Vec2();
  private isStop = false;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.ve.set(Vec2.ZERO);
    this.isStop = false;
  }

  set({ angle, power }: { angle: number; power: number }): void {
    this.ve.set(GameUtil.AngleAndLenToPos(angle, power / FULL_POWER)).mulSelf(STRENGTH);
    this.isStop = false;
  }

  protected override fly(dt: number): void {
    if (this.isStop) return;
    this.vo.shootDir.setVal(this.ve.x, this.ve.y + LIFT).normalizeSelf();
    this.advance(dt);
    if (!this.isRotate) this.updateDir();
    this.ve.y -= GRAVITY * dt;
  }

  override onCollisionEnter(other: FCollider, own: FCollider): boolean {
    const isHit = super.onCollisionEnter(other, own);
    if (other.node.name === 'map' && !this.isDead) {
      this.isStop = true;
      this.vo.lifeTime = STUCK_SECONDS;
    }
    return isHit;
  }
}
