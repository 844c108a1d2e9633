/* States of `Gun`. The game doesn't use them yet. */

import { State } from '#game/fsm/State';
import type { Gun } from '#game/module/fight/entity/Gun';

export class IdleState extends State.BaseModel<Gun> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }
}

/** This state does nothing, because turrets use their skills automatically. */
export class AttackState extends State.BaseModel<Gun> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}
