import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';

/** Counts the time since the monster's last attack. */
export class GlobalState extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.GLOBAL;
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    owner.curAttackDelta += dt;
  }
}
