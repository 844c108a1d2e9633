import { component } from '#engine';
import { Bullet } from './Bullet';

/** Decrease in speed per second. */
const TORNADO_DECELERATION = 120;
const MIN_TORNADO_SPEED = 20;
const FINAL_SECONDS_AT_CONSTANT_SPEED = 1;

/** A tornado that slows down until it hardly moves. */
@component('TornadoBullet')
export class TornadoBullet extends Bullet {
  protected override updateMovement(dt: number): void {
    const { vo } = this;
    if (vo.lifeTime > FINAL_SECONDS_AT_CONSTANT_SPEED && vo.speed > MIN_TORNADO_SPEED) {
      vo.speed -= TORNADO_DECELERATION * dt;
      this.maxSpeed = vo.speed;
    }
    super.updateMovement(dt);
  }
}
