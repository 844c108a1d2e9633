import { component, Vec2 } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { OrganismBase } from './OrganismBase';
import { SteeringBehaviors } from './SteeringBehaviors';

/** A target is too close if it is nearer than this fraction of the attack range. */
const MIN_TARGET_DISTANCE_FRACTION = 0.4;
const UP = new Vec2(0, 1);

/** An entity with hit points that moves with steering behaviours. */
@component('Vehicle')
export class Vehicle extends OrganismBase {
  static readonly Vec2Truncate = GameUtil.Vec2Truncate;

  protected _steering: SteeringBehaviors | null = null;

  /** Created by the first `init`. A pooled entity keeps its active behaviours and targets when it is reused. */
  get steering(): SteeringBehaviors {
    return this._steering!;
  }

  override init(): void {
    super.init();
    this._steering ??= new SteeringBehaviors(this);
    // The pooled entity may have been moving when it was last removed.
    this.velocity = Vec2.ZERO;
    this.heading = UP;
  }

  /** Returns -1 if there is no target or it is too far away, 0 if it is in range, and 1 if it is too close. */
  isInAttackRange(): -1 | 0 | 1 {
    const target = this.steering.targetAgent1;
    if (!target) return -1;
    const range = this.property!.cut.atkArea + this.radius + target.radius;
    const distanceSquared = this.position.distanceSquared(target.position);
    if (distanceSquared > range * range) return -1;
    return distanceSquared < (MIN_TARGET_DISTANCE_FRACTION * range) ** 2 ? 1 : 0;
  }
}
