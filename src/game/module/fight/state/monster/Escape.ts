/*
 * Each update points the monster directly away from its target and moves it, until the time set on
 * entry runs out and `isDead` is set.
 */
import { Vec2 } from '#engine';
import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';
import { moveBy } from '../moveBy';

const ESCAPE_SPEED = 300;
const ESCAPE_SPEED_MULTIPLIER = 10;
const ESCAPE_SECONDS = 2;

const velocity = new Vec2();

/** The monster runs away from its target and then disappears. The game doesn't use this state yet. */
export class Escape extends State.BaseModel<Monster> {
  private escapeSecondsLeft = 0;

  override get tag(): State.Type {
    return State.Type.ESCAPE;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    this.escapeSecondsLeft = ESCAPE_SECONDS;
    owner.steering.fleeOn();
    owner.maxSpeed = ESCAPE_SPEED;
  }

  override onUpdate(owner: Monster, dt: number): void {
    const target = owner.steering.targetAgent1;
    // This comes before the countdown, so the escape time stands still while the monster can't
    // move or has no target.
    if (owner.isBanMove || !target) return;
    super.onUpdate(owner, dt);
    this.escapeSecondsLeft -= dt;
    if (this.escapeSecondsLeft <= 0) {
      owner.isDead = true;
      return;
    }
    velocity.set(owner.position).subSelf(target.position).normalizeSelf();
    if (velocity.lengthSquared() > 0) owner.heading = velocity;
    // `mulSelf` changes the vector in place, so the move below uses the full speed: 10 * 300 =
    // 3000 units per second.
    owner.velocity = velocity.mulSelf(ESCAPE_SPEED_MULTIPLIER * owner.maxSpeed);
    moveBy(owner, velocity.x * dt, velocity.y * dt);
    owner.updateDir(dt);
  }
}
