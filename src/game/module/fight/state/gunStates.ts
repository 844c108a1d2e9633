import { State } from '#game/fsm/State';
import type { Gun } from '#game/module/fight/entity/Gun';

export class IdleState extends State.BaseModel<Gun> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }
}

/** Only counts how long the attack has lasted. */
export class AttackState extends State.BaseModel<Gun> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}
