import { State } from '#game/fsm/State';
import type { MonsterBoss } from '../entity/MonsterBoss';

/** Waits for its next attack. */
export class IdleState extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }
}

/** Goes to its target, and uses a skill when one reaches it. */
export class MoveState extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.MOVE;
  }
}

/** Strikes. */
export class AttackState extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}

/** Is pushed back. */
export class BeHit extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.BEHIT;
  }
}

/** Is gone at once. */
export class DeadState extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.DEAD;
  }
}

/** Uses a skill. */
export class Skill extends State.BaseModel<MonsterBoss> {
  override get tag(): State.Type {
    return State.Type.SKILL;
  }
}
