/*
 * The hit happens on entry, through the normal attack or directly on the target, and updates only
 * wait before switching to moving or idling.
 */
import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';

/** The monster attacks once, and then waits until its attack interval is over. */
export class AttackState extends State.BaseModel<Monster> {
  private length = 0;

  override get tag(): State.Type {
    return State.Type.ATTACK;
  }

  override onEnter(owner: Monster): void {
    super.onEnter(owner);
    // An interval of 0 in `lvCfg` counts too, because `??` only skips null and undefined.
    this.length = owner.lvCfg.atkInterval ?? owner.property!.cut.atkInterval;
    owner.playAction('attack');
    const target = owner.steering.targetAgent1;
    if (owner.isBanMove || !target) return;
    if (owner.normalAtk) owner.skillMgr?.use(owner.normalAtk);
    else target.behit(owner.getHurt());
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    if (this.time < this.length) return;
    if (owner.isInAttackRange() < 0) owner.toMove();
    else owner.toIdle();
  }

  override onExit(owner: Monster): void {
    super.onExit(owner);
    // The count restarts on leaving the state, not at the hit.
    owner.curAttackDelta = 0;
  }
}
