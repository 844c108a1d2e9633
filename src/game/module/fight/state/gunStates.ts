import { State } from '#game/fsm/State';
import type { Gun } from '#game/module/fight/entity/Gun';

/** Waits. */
export class IdleState extends State.BaseModel<Gun> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }
}

/** Counts the time of its attack. */
export class AttackState extends State.BaseModel<Gun> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}
