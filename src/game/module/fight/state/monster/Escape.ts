import { Vec2 } from '#engine';
import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';
import { moveBy } from '../moveBy';

const SPEED = 300;
const FACTOR = 10;
const SECONDS = 2;

const velocity = new Vec2();

/** Runs away from its target, and is gone. */
export class Escape extends State.BaseModel<Monster> {
  private left = 0;

  override get tag(): State.Type {
    return State.Type.ESCAPE;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    this.left = SECONDS;
    owner.steering.fleeOn();
    owner.maxSpeed = SPEED;
  }

  override onUpdate(owner: Monster, dt: number): void {
    const target = owner.steering.targetAgent1;
    if (owner.isBanMove || !target) return;
    super.onUpdate(owner, dt);
    this.left -= dt;
    if (this.left <= 0) {
      owner.isDead = true;
      return;
    }
    velocity.set(owner.position).subSelf(target.position).normalizeSelf();
    if (velocity.lengthSqr() > 0) owner.heading = velocity;
    owner.velocity = velocity.mulSelf(FACTOR * owner.maxSpeed);
    moveBy(owner, velocity.x * dt, velocity.y * dt);
    owner.updateDir(dt);
  }
}
