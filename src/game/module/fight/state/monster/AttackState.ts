import { State } from '#game/fsm/State';
import type { Monster } from '../../entity/Monster';

/** Strikes once, then rests for its interval. */
export class AttackState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}
