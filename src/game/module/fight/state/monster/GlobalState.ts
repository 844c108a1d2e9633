import { State } from '#game/fsm/State';
import type { Monster } from '../../entity/Monster';

/** Counts the time since its last attack. */
export class GlobalState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.GLOBAL;
  }
}
