import { State } from '#game/fsm/State';
import type { Monster } from '../entity/Monster';

/** Flies in, untouchable. */
export class AppearState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.APPEAR;
  }
}

/** Comes down its lane. */
export class MoveState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}

/** Follows its target sideways only. */
export class MoveXState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}
