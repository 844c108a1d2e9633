import { State } from '#game/fsm/State';
import type { Monster } from '../../entity/Monster';

/** Is pushed back. */
export class BeHit extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.BEHIT;
  }
}
