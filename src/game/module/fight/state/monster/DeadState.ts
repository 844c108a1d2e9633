import { State } from '#game/fsm/State';
import type { Monster } from '../../entity/Monster';

/** Falls, is counted and leaves its drops. */
export class DeadState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.DEAD;
  }
}
