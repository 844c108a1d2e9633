import { State } from '#game/fsm/State';
import type { Monster } from '../../entity/Monster';

/** Goes to its target, or away when it stands in it. */
export class MoveState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}
