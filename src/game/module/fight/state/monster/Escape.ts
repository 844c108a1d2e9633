import { State } from '#game/fsm/State';
import type { Monster } from '../../entity/Monster';

/** Runs away from the hero. */
export class Escape extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.ESCAPE;
  }
}
