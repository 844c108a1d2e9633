import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';
import { chaseTarget, resumeChaseIfOutOfRange } from './chase';

/** The monster moves to its target until it can attack. */
export class MoveState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    owner.playAction('move', true);
    chaseTarget(owner);
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    if (owner.isBanMove || owner.maxSpeed === 0) return;
    this.onSteerMove(owner, dt);
    if (owner.isInAttackRange() !== 0) resumeChaseIfOutOfRange(owner);
    else if (owner.readyToAttack()) owner.toAttack();
    else owner.toIdle();
  }
}
