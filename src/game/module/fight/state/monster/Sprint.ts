import { State } from '#game/fsm/State';
import type { Monster } from '../../entity/Monster';

/** Runs to a point through everybody, and off the field. */
export class Sprint extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.SPRINT;
  }
}
