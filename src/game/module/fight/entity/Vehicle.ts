import { component, Vec2 } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { OrganismBase } from './OrganismBase';
import { SteeringBehaviors } from './SteeringBehaviors';

/** A target is too close if it is nearer than this fraction of the attack range. */
const TOO_CLOSE_RATIO = 0.4;
const UP = new Vec2(0, 1);

/** A living entity that steers itself. */
@component('Vehicle')
export class Vehicle extends OrganismBase {
  static readonly Vec2Truncate = GameUtil.Vec2Truncate;

  protected _steering: SteeringBehaviors | null = null;

  /** Created by the first `init`. Active behaviours and targets are kept for the next life. */
  get steering(): SteeringBehaviors {
    return this._steering!;
  }

  override init(): void {
    super.init();
    this._steering ??= new SteeringBehaviors(this);
    // The entity may have been moving when its last life ended.
    this.velocity = Vec2.ZERO;
    this.heading = UP;
  }

  /** -1 = no target or too far away, 0 = in range, 1 = too close. */
  isInAttackRange(): -1 | 0 | 1 {
    const target = this.steering.targetAgent1;
    if (!target) return -1;
    const range = this.property!.cut.atkArea + this.radius + target.radius;
    const distanceSqr = this.position.distanceSqr(target.position);
    if (distanceSqr > range * range) return -1;
    return distanceSqr < (TOO_CLOSE_RATIO * range) ** 2 ? 1 : 0;
  }
}
