import { component } from '#engine';
import { Bullet } from './Bullet';

/** Decrease in speed per second. */
const TORNADO_DECELERATION = 120;
const MIN_TORNADO_SPEED = 20;
const CONSTANT_SPEED_SECONDS_BEFORE_END = 1;

/** A tornado that slows down until it hardly moves. */
@component('TornadoBullet')
export class TornadoBullet extends Bullet {
  protected override updateMovement(dt: number): void {
    const { vo } = this;
    if (vo.lifeTime > CONSTANT_SPEED_SECONDS_BEFORE_END && vo.speed > MIN_TORNADO_SPEED) {
      vo.speed -= TORNADO_DECELERATION * dt;
      this.maxSpeed = vo.speed;
    }
    super.updateMovement(dt);
  }
}
