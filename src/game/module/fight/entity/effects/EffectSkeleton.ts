import { component, field, type Skeleton } from '#engine';
import type { BulletVo } from '#game/module/fight/Bullet/BulletVo';
import { GameEffect } from './GameEffect';

/** An animated effect that can hurt what is near it. */
@component('EffectSkeleton')
export class EffectSkeleton extends GameEffect {
  /** Played once half a second before the end. */
  @field(String) endAnimation = '';
  mySkeleton: Skeleton | null = null;
  myBulletVo: BulletVo | null = null;

  /** Gives it the shots that it fires; its lifetime is set by then. */
  set(bulletVo: BulletVo): void {
    this.myBulletVo = bulletVo;
  }
}
