import { State } from '#game/fsm/State';
import type { Monster } from '../../entity/Monster';

/** Waits for its next attack. */
export class IdleState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }
}
