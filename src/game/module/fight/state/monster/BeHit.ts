import { State } from '#game/fsm/State';
import type { Monster } from '#game/module/fight/entity/Monster';
import { moveBy } from '../moveBy';

/** Pushed, or only stopped for a frame. */
const PUSH_SECONDS = 0.3;
const STOP_SECONDS = 0.01;

/** Is pushed along its way. */
export class BeHit extends State.BaseModel<Monster> {
  private left = 0;
  private distance = 0;

  override get tag(): State.Type {
    return State.Type.BEHIT;
  }

  override onEnter(owner: Monster, distance = 0): void {
    super.onEnter(owner);
    this.distance = distance;
    this.left = distance ? PUSH_SECONDS : STOP_SECONDS;
    if (owner.Slot01) owner.playAction('hit');
  }

  override onUpdate(owner: Monster, dt: number): void {
    super.onUpdate(owner, dt);
    if (this.left <= 0) return;
    const push = this.pushOf(owner) * Math.min(dt, this.left);
    this.left -= dt;
    moveBy(owner, owner.heading.x * push, owner.heading.y * push);
    if (this.left <= 0) owner.toIdle();
  }

  /** Weak monsters of some kinds fly farther. */
  private pushOf({ lvCfg, curHpProgress }: Monster): number {
    const [below, factor] = lvCfg.repelDicPer ?? [];
    const isWeak = below !== undefined && factor !== undefined && curHpProgress < below;
    return isWeak ? this.distance * factor : this.distance;
  }
}
