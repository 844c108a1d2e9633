import { component, Vec2 } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { FCollider } from '#game/util/collider-system/FCollider';
import { BulletBase } from './BulletBase';
import type { BulletVo } from './BulletVo';
import { getThrowVelocity, KNIFE_GRAVITY, type Throw } from './knifeFlight';

/**
 * Added to the vertical speed when a frame's direction is calculated, to compensate for gravity. It is ½·g·t for one
 * frame at 60 FPS.
 */
const VERTICAL_SPEED_CORRECTION = 4.9 / 60;
const STUCK_IN_GROUND_SECONDS = 1;

/** A thrown knife that falls as it flies, and sticks in the ground for a moment. */
@component('Bullet_Arrow')
export class Bullet_Arrow extends BulletBase {
  private readonly ve = new Vec2();
  private isStop = false;

  override setBulletVo(vo: BulletVo): void {
    super.setBulletVo(vo);
    this.ve.set(Vec2.ZERO);
    this.isStop = false;
  }

  set(aim: Throw): void {
    getThrowVelocity(aim, this.ve);
    this.isStop = false;
  }

  protected override updateMovement(dt: number): void {
    if (this.isStop) return;
    this.vo.shootDir.setVal(this.ve.x, this.ve.y + VERTICAL_SPEED_CORRECTION).normalizeSelf();
    this.moveForward(dt);
    if (!this.isRotate) this.updateDir();
    this.ve.y -= KNIFE_GRAVITY * dt;
  }

  override onCollisionEnter(other: FCollider, own: FCollider): boolean {
    const isHit = super.onCollisionEnter(other, own);
    if (other.node.name === 'map' && !this.isDead) {
      this.isStop = true;
      Manager.audio.playAudio(SoundDefine.sfx_knifereound);
      this.vo.lifeTime = STUCK_IN_GROUND_SECONDS;
    }
    return isHit;
  }
}
