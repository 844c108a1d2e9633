import { Vec2 } from '#engine';
import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';
import { GameUtil } from '#game/util/GameUtil';
import { moveBy } from '../moveBy';

const ATTACK_SECONDS = 0.5;
const ARRIVED = 200;

const velocity = new Vec2();

/** Runs to a point, strikes on the way, and is gone there. */
export class Sprint extends State.BaseModel<Monster> {
  private readonly target = new Vec2();
  private attackTime = 0;

  override get tag(): State.Type {
    return State.Type.SPRINT;
  }

  override onEnter(owner: Monster, target: Vec2): void {
    super.onEnter(owner);
    this.target.set(target);
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    velocity.set(owner.steering.seek(this.target)).mulSelf(dt).addSelf(owner.velocity);
    owner.velocity = GameUtil.Vec2Truncate(velocity, owner.maxSpeed);
    moveBy(owner, owner.velocity.x * dt, owner.velocity.y * dt);

    this.attackTime += dt;
    if (this.attackTime >= ATTACK_SECONDS && owner.isInAttackRange() >= 0) {
      owner.steering.targetAgent1!.behit(owner.getHurt());
      owner.playAction('attack', true);
      this.attackTime = 0;
    } else if (owner.position.distance(this.target) < ARRIVED) {
      owner.toIdle();
      owner.isDead = true;
    }
  }
}
