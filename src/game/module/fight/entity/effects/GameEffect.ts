import { component } from '#engine';
import { BaseEntity } from '../BaseEntity';
import { EntityType } from '../EntityType';

/** Something to see that ends by itself. */
@component('GameEffect')
export class GameEffect extends BaseEntity {
  /** Seconds left, which the spawner sets after `init`; 0 or less = until somebody ends it. */
  deadTime = 0.3;

  override init(): void {
    super.init();
    this.entityType = EntityType.Effect;
    this.deadTime = 0.3;
  }

  setDead(): void {
    if (!this.isDead) this.isDead = true;
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    if (this.isDead || this.deadTime <= 0) return;
    this.deadTime -= dt;
    if (this.deadTime <= 0) this.setDead();
  }
}
