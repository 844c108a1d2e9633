import { component } from '#engine';
import { BaseEntity } from '../BaseEntity';

/** Something to see that ends by itself. */
@component('GameEffect')
export class GameEffect extends BaseEntity {
  /** Seconds left; 0 or less = until somebody ends it. */
  deadTime = 0.3;

  setDead(): void {
    if (!this.isDead) this.isDead = true;
  }
}
