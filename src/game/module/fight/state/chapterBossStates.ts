import { State } from '#game/fsm/State';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';

/** Only looks alive: its chain moves it. */
export class IdleState extends State.BaseModel<OrganismBase> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }

  override onEnter(owner: OrganismBase): void {
    super.onEnter(owner);
    owner.playAction('move', true);
  }
}

export class MoveState extends IdleState {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}
