import { component, field, Skeleton, type TrackEntry } from '#engine';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import { BulletVoPool } from '#game/module/fight/Bullet/BulletVoPool';
import { GameEffect } from './GameEffect';

const ATTACK_BULLET_PREFAB_PATH = 'entity/fight/Bullet/Bullet_Round';
/** The end animation starts this many seconds before the effect ends. */
const END_ANIMATION_SECONDS = 0.5;

/**
 * An animated effect that damages nearby entities, either for as long as it lasts or at the attack events of its
 * animation.
 */
@component('EffectSkeleton')
export class EffectSkeleton extends GameEffect {
  /** Name of an animation that is played once before the effect ends. Empty if there is none. */
  @field(String) endAnimation = '';
  mySkeleton: Skeleton | null = null;
  myBulletVo: BulletVo | null = null;

  override onLoad(): void {
    super.onLoad();
    this.mySkeleton = this.node.getComByChild(Skeleton) ?? this.getComponent(Skeleton);
    this.mySkeleton?.setEventListener((_entry: TrackEntry, event: string) => {
      if (event.includes('attack')) this.attack();
    });
    this.mySkeleton?.setCompletionListener(() => this.setDead());
  }

  override onEnable(): void {
    const { mySkeleton } = this;
    mySkeleton?.setAnimation(0, mySkeleton.defaultAnimation, mySkeleton.loop);
  }

  override init(): void {
    super.init();
    this.myBulletVo = null;
  }

  /** Sets the bullet data that defines the effect's damage. Call this after setting `deadTime`. */
  set(bulletVo: BulletVo): void {
    this.myBulletVo = bulletVo;
    const lifetime = this.deadTime;
    if (lifetime <= 0) return;
    if (this.endAnimation)
      this.delayByGame(
        () => this.mySkeleton?.setAnimation(0, this.endAnimation, false),
        lifetime - END_ANIMATION_SECONDS,
      );
    this.attack();
  }

  /**
   * Damages nearby entities. All attacks of the effect count as one hit, so an entity that was hit is safe from the
   * next attacks for a while.
   */
  private attack(): void {
    if (!this.myBulletVo) return;
    const attackBullet = BulletVoPool.spawn().copy(this.myBulletVo);
    if (this.deadTime > 0) attackBullet.lifeTime = this.deadTime;
    this.game?.spawnBullet(ATTACK_BULLET_PREFAB_PATH, attackBullet);
  }

  override unuse(): void {
    this.node.opacity = 0;
    if (this.myBulletVo) BulletVoPool.despawn(this.myBulletVo);
    this.myBulletVo = null;
    super.unuse();
  }
}
