/*
 * Every update steers towards the point given on entry and moves the monster, and then either hits
 * the steering target or checks for arrival.
 */
import { Vec2 } from '#engine';
import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';
import { GameUtil } from '#game/util/GameUtil';
import { moveBy } from '../moveBy';

const ATTACK_INTERVAL_SECONDS = 0.5;
const ARRIVAL_DISTANCE = 200;

const velocity = new Vec2();

/** The monster runs to a point, attacks on the way, and disappears there. */
export class Sprint extends State.BaseModel<Monster> {
  private readonly target = new Vec2();
  private secondsSinceAttack = 0;

  override get tag(): State.Type {
    return State.Type.SPRINT;
  }

  override onEnter(owner: Monster, target: Vec2): void {
    super.onEnter(owner);
    // The point is copied, so the caller can reuse its vector.
    this.target.set(target);
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    velocity.set(owner.steering.seek(this.target)).mulSelf(dt).addSelf(owner.velocity);
    owner.velocity = GameUtil.Vec2Truncate(velocity, owner.maxSpeed);
    moveBy(owner, owner.velocity.x * dt, owner.velocity.y * dt);

    this.secondsSinceAttack += dt;
    // The time also adds up out of range, so a monster that comes into range after 0.8 seconds
    // hits at once. Arrival is only checked in frames without a hit.
    if (this.secondsSinceAttack >= ATTACK_INTERVAL_SECONDS && owner.isInAttackRange() >= 0) {
      owner.steering.targetAgent1!.behit(owner.getHurt());
      owner.playAction('attack', true);
      this.secondsSinceAttack = 0;
    } else if (owner.position.distance(this.target) < ARRIVAL_DISTANCE) {
      owner.toIdle();
      owner.isDead = true;
    }
  }
}
