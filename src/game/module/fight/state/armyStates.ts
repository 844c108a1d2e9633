import { State } from '#game/fsm/State';
import type { MonsterAOA } from '../entity/MonsterAOA';

/** Marches by its way points. */
export class MoveState extends State.BaseModel<MonsterAOA> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}
