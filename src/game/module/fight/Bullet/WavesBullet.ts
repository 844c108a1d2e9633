import { component } from '#engine';
import { BulletBase } from './BulletBase';

/** Flies straight on and never turns. */
@component('WavesBullet')
export class WavesBullet extends BulletBase {
  protected override fly(dt: number): void {
    this.advance(dt);
  }
}
