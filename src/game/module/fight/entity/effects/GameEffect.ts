import { component } from '#engine';
import { BaseEntity } from '../BaseEntity';
import { EntityType } from '../EntityType';

/** A visual effect that is removed automatically. */
@component('GameEffect')
export class GameEffect extends BaseEntity {
  /**
   * Seconds until the effect ends. Set this after `init`. If the value is 0 or less, the effect stays until `setDead`
   * is called.
   */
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
