import { State } from '#game/fsm/State';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

const ATTACK_ANIMATION_NAME = 'attack';

/** The boss only plays an animation, because it doesn't move by itself. */
export class IdleState extends State.BaseModel<OrganismBase> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }

  override onEnter(owner: OrganismBase): void {
    super.onEnter(owner);
    // The boss also enters this state when it is hit. In that case, don't interrupt the attack animation, which returns
    // to the move animation by itself.
    if (owner.mySkeleton?.animation !== ATTACK_ANIMATION_NAME) owner.playAction('move', true);
  }
}

export class MoveState extends IdleState {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}
