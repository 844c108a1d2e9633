import { State } from '#game/fsm/State';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

const BLOW = 'attack';

/** Only looks alive: its chain moves it. */
export class IdleState extends State.BaseModel<OrganismBase> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }

  override onEnter(owner: OrganismBase): void {
    super.onEnter(owner);
    // A hit leads here, too: it doesn't end a blow, which leads back to this motion by itself.
    if (owner.mySkeleton?.animation !== BLOW) owner.playAction('move', true);
  }
}

export class MoveState extends IdleState {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}
