import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';

/** The monster stands still while it uses a skill. */
export class Skill extends State.BaseModel<Monster> {
  override get tag(): State.Type {
    return State.Type.SKILL;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    owner.playAction('idle', true);
  }
}
