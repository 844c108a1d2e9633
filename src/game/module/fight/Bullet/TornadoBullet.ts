import { component } from '#engine';
import { Bullet } from './Bullet';

/** Loss of speed in a second. */
const DRAG = 120;
const SLOWEST = 20;
const LAST_SECONDS = 1;

/** Slows down, and whirls on where it comes to rest. */
@component('TornadoBullet')
export class TornadoBullet extends Bullet {
  protected override fly(dt: number): void {
    const { vo } = this;
    if (vo.lifeTime > LAST_SECONDS && vo.speed > SLOWEST) {
      vo.speed -= DRAG * dt;
      this.maxSpeed = vo.speed;
    }
    super.fly(dt);
  }
}
