import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';
import { moveBy } from '../moveBy';

/** Seconds for which a hit pushes the monster. */
const KNOCKBACK_SECONDS = 0.3;
/** Seconds for which a hit without a push stops the monster. */
const HIT_STOP_SECONDS = 2 / 60;

/** The monster is pushed in the direction of its heading. */
export class BeHit extends State.BaseModel<Monster> {
  private knockbackSecondsLeft = 0;
  private speed = 0;

  override get tag(): State.Type {
    return State.Type.BEHIT;
  }

  override onEnter(owner: Monster, speed = 0): void {
    super.onEnter(owner);
    this.speed = speed;
    this.knockbackSecondsLeft = speed ? KNOCKBACK_SECONDS : HIT_STOP_SECONDS;
    if (owner.Slot01) owner.playAction('hit');
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    if (this.knockbackSecondsLeft <= 0) return;
    const push = this.getKnockbackSpeed(owner) * Math.min(dt, this.knockbackSecondsLeft);
    this.knockbackSecondsLeft -= dt;
    moveBy(owner, owner.heading.x * push, owner.heading.y * push);
    if (this.knockbackSecondsLeft > 0) return;
    owner.toIdle();
    if (this.speed !== 0) return;
    // Let the monster first decide what to do next, and then do it in the rest of the frame. Otherwise, hits would stop
    // it for longer at low frame rates.
    owner.fsm!.curState!.onUpdate(owner, 0);
    owner.fsm!.curState!.onUpdate(owner, -this.knockbackSecondsLeft);
  }

  /** Returns the speed of the push, which is higher for some monsters when they have few hit points left. */
  private getKnockbackSpeed({ lvCfg, curHpProgress }: Monster): number {
    const [below, factor] = lvCfg.repelDicPer ?? [];
    const isWeak = below !== undefined && factor !== undefined && curHpProgress < below;
    return isWeak ? this.speed * factor : this.speed;
  }
}
