import { component } from '#engine';
import { BulletBase } from './BulletBase';

/** A bullet that flies straight ahead and never turns. */
@component('WavesBullet')
export class WavesBullet extends BulletBase {
  protected override updateMovement(dt: number): void {
    this.moveForward(dt);
  }
}
