import { component } from '#engine';
import { Bullet } from './Bullet';

/** A bullet that flies straight ahead and never turns. */
@component('WavesBullet')
export class WavesBullet extends Bullet {
  protected override faceFlightDirection(): void {}
}
