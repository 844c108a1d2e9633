/*
 * Each update returns to moving if the target is out of range, and otherwise attacks when ready.
 */
import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';
import { moveBy } from '../moveBy';

/** The monster waits for its next attack. */
export class IdleState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    owner.playAction('idle', true);
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    if (owner.isInAttackRange() < 0) {
      owner.toMove();
      return;
    }
    if (owner.readyToAttack()) owner.toAttack();
    // Even a move by zero lets the entity correct its position.
    moveBy(owner, 0, 0);
  }
}
