import { State } from '#game/fsm/State';
import type { OrganismBase } from '../entity/OrganismBase';

/** Only looks alive. */
export class IdleState extends State.BaseModel<OrganismBase> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }
}

/** Only looks alive: its chain moves it. */
export class MoveState extends State.BaseModel<OrganismBase> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}
