import { State } from '#game/fsm/State';
import type { Role } from '../entity/Role';

/** Stands. */
export class IdleState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }
}

/** Runs where the stick points. */
export class MoveState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}

/** Beside all others: skills fire by themselves. */
export class AttackState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}

/** Lies for a moment before the revive offer or the end. */
export class DeadState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.DEAD;
  }
}

/** Plays a strike and uses a skill. */
export class SkillState extends State.BaseModel<Role> {
  override get tag(): State.Type {
    return State.Type.SKILL;
  }
}
