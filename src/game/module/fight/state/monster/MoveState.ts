import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';

/** The monster moves to its target until it can attack. If it is too close to the target, it moves away. */
export class MoveState<Owner extends Monster = Monster> extends State.BaseModel<Owner> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onEnter(owner: Owner): void {
    super.onEnter(owner);
    owner.playAction('move', true);
    chaseTarget(owner);
  }

  override onUpdate(owner: Owner, dt: number): void {
    super.onUpdate(owner, dt);
    if (this.moveEnd(owner)) return;
    this.move(owner, dt);
    const rangeCheck = owner.isInAttackRange();
    if (rangeCheck === 0) {
      if (owner.readyToAttack()) owner.toAttack();
      else owner.toIdle();
    } else if (rangeCheck === -1 && owner.steering.isFleeOn()) {
      // The monster has moved too far away from its target, so it turns back.
      chaseTarget(owner);
    }
  }

  /** Whether the monster can't move at the moment. */
  moveEnd(owner: Owner): boolean {
    return owner.isBanMove || owner.maxSpeed === 0;
  }

  /** Moves the monster by one frame. */
  protected move(owner: Owner, dt: number): void {
    this.onSteerMove(owner, dt);
  }
}

/** Makes the monster steer towards its target, or away from it if the monster is too close. */
function chaseTarget(monster: Monster): void {
  const { steering } = monster;
  steering.resetFlag();
  if (monster.isInAttackRange() !== 1) {
    steering.seekOn();
    return;
  }
  steering.fleeOn();
  // `flee` returns the required change in velocity, so the current velocity is added.
  monster.velocity = steering.flee(steering.targetAgent1!.position).addSelf(monster.velocity);
}
