import { State } from '#game/fsm/State';
import type { Pet } from '../entity/Pet';

/** Stands. */
export class IdleState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.IDLE;
  }
}

/** Strolls around its owner. */
export class WanderState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.WANDER;
  }
}

/** Goes after its owner. */
export class FollowState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.FOLLOW;
  }
}

/** Beside all others: skills fire by themselves. */
export class AttackState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.ATTACK;
  }
}

/** Falls, and then tells the fight. */
export class DeadState extends State.BaseModel<Pet> {
  override get tag(): State.Type {
    return State.Type.DEAD;
  }
}
