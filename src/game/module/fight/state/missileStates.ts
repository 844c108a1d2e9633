import { State } from '#game/fsm/State';
import type { MonsterMissile } from '../entity/MonsterMissile';

/** Flies to its target point and explodes there. */
export class MoveState extends State.BaseModel<MonsterMissile> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}

/** Hangs in the air. */
export class IdleState extends State.BaseModel<MonsterMissile> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }
}
