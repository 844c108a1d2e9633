import { component, field, Skeleton, type TrackEntry } from '#engine';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import { BulletVoPool } from '#game/module/fight/Bullet/BulletVoPool';
import { GameEffect } from './GameEffect';

const BLAST = 'entity/fight/Bullet/Bullet_Round';
/** The end animation begins so long before the end. */
const ENDING = 0.5;

/** An animated effect that hurts those near it: as long as it lasts, or whenever its animation strikes. */
@component('EffectSkeleton')
export class EffectSkeleton extends GameEffect {
  /** Played once before the end. */
  @field(String) endAnimation = '';
  mySkeleton: Skeleton | null = null;
  myBulletVo: BulletVo | null = null;

  override onLoad(): void {
    super.onLoad();
    this.mySkeleton = this.node.getComByChild(Skeleton) ?? this.getComponent(Skeleton);
    this.mySkeleton?.setEventListener((_entry: TrackEntry, event: string) => {
      if (event.includes('attack')) this.strike();
    });
    this.mySkeleton?.setCompleteListener(() => this.setDead());
  }

  override onEnable(): void {
    const { mySkeleton } = this;
    mySkeleton?.setAnimation(0, mySkeleton.defaultAnimation, mySkeleton.loop);
  }

  override init(): void {
    super.init();
    this.myBulletVo = null;
  }

  /** Gives it its shots; its lifetime is set by then. */
  set(bulletVo: BulletVo): void {
    this.myBulletVo = bulletVo;
    const life = this.deadTime;
    if (life <= 0) return;
    if (this.endAnimation)
      this.delayByGame(() => this.mySkeleton?.setAnimation(0, this.endAnimation, false), life - ENDING);
    this.strike();
  }

  /** All strikes are one hit: whom one of them hurt is safe from the others for a while. */
  private strike(): void {
    if (!this.myBulletVo) return;
    const blast = BulletVoPool.spawn().copy(this.myBulletVo);
    if (this.deadTime > 0) blast.lifeTime = this.deadTime;
    this.game?.spawnBullet(BLAST, blast);
  }

  override unuse(): void {
    this.node.opacity = 0;
    if (this.myBulletVo) BulletVoPool.despawn(this.myBulletVo);
    this.myBulletVo = null;
    super.unuse();
  }
}
